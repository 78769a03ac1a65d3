#pragma once

#include "engine/base/Services.h"
#include "presentation/PopupView.h"
#include "presentation/ViewOwner.h"

#include <string>

class AudioSystem;
class CloudSaveController;
class GPSAdapter;
class LocalizationManager;
class MessageController;
class RemoteConfig;
class Slider;
class UILocalizedText;
class WebPages;

// What the player has chosen, and which of the ways out there are.
struct SettingsViewRenderData {
    float musicVolume = 0, sfxVolume = 0;    // 0 to 1
    bool cloudLoggedIn = false;
    bool hasCommunity = false, hasPrivacyPolicy = false;
    std::string version;

    class Factory;
};

class SettingsViewRenderData::Factory {
public:
    SettingsViewRenderData Create() const;

private:
    Injected<AudioSystem> m_audioSystem;
    Injected<GPSAdapter> m_gpsAdapter;
    Injected<WebPages> m_webPages;
};

// How loud, in which language, and where else the camp is kept.
class SettingsView : public PopupView {
public:
    void SetData(const SettingsViewRenderData& data);

    Event<> languageButtonClicked;
    Event<> cloudSaveButtonClicked;
    Event<> discordButtonClicked;
    Event<> privacyPolicyButtonClicked;
    Event<> remoteConfigButtonClicked;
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
    BaseButton* m_remoteConfigButton = nullptr;    // the version: for those who are asked to tap it
    UILocalizedText* m_versionLabel = nullptr;

    HAS_FIELDS(SettingsView);
};

// What the player may choose about the game itself. Everything counts at once.
class SettingsController : public ViewOwner<SettingsView> {
public:
    void Initialize() override { Open(); }

private:
    void ShowData(SettingsView& view) override;
    void ShowRemoteConfig();

    Injected<AudioSystem> m_audioSystem;
    Injected<CloudSaveController> m_cloudSaveController;
    Injected<LocalizationManager> m_localizationManager;
    Injected<MessageController> m_messageController;
    Injected<RemoteConfig> m_remoteConfig;
    Injected<SettingsViewRenderData::Factory> m_renderDataFactory;
    Injected<WebPages> m_webPages;

    HAS_FIELDS(SettingsController);
};
