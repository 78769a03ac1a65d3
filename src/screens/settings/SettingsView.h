/*
 * Declares the settings popup, which takes its state through SetData and reports the player's
 * input through events, without knowing who handles them.
 */
#pragma once

#include "presentation/PopupView.h"

class Slider;
class UILocalizedText;
struct SettingsViewRenderData;

// How loud, in which language, and where else the camp is kept.
class SettingsView : public PopupView {
public:
    // Called at opening and again after cloud work, so it has to cope with a view that is already
    // filled.
    void SetData(const SettingsViewRenderData& data);

    Event<> languageButtonClicked;
    Event<> cloudSaveButtonClicked;
    Event<> discordButtonClicked;
    Event<> privacyPolicyButtonClicked;
    Event<float> onMusicVolumeChanged;
    Event<float> onSfxVolumeChanged;

protected:
    void WireWidgets() override;

private:
    void WireVolume(Slider& slider, const Event<float>& event);

    Slider* m_musicSlider = nullptr;
    Slider* m_sfxSlider = nullptr;
    BaseButton* m_languageButton = nullptr;
    BaseButton* m_cloudSaveButton = nullptr;
    BaseButton* m_discordButton = nullptr;
    BaseButton* m_privacyPolicyButton = nullptr;
    UILocalizedText* m_versionLabel = nullptr;

    HAS_FIELDS(SettingsView);
};
