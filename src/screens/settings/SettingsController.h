/*
 * Declares the controller that opens the settings popup and carries its events to the audio,
 * language, cloud and web services.
 */
#pragma once

#include "presentation/ViewOwner.h"
#include "screens/settings/SettingsView.h"
#include "screens/settings/SettingsViewRenderData.h"

class AudioSystem;
class CloudSaveController;
class LocalizationManager;
class WebPages;

// What the player may choose about the game itself. Everything counts at once.
class SettingsController : public ViewOwner<SettingsView> {
public:
    void Initialize() override { Open(); }

private:
    void ShowData(SettingsView& view) override;

    Injected<AudioSystem> m_audioSystem;
    Injected<CloudSaveController> m_cloudSaveController;
    Injected<LocalizationManager> m_localizationManager;
    // Makes a new snapshot for each fill, so the controller keeps no copy of the settings itself.
    Injected<SettingsViewRenderData::Factory> m_renderDataFactory;
    Injected<WebPages> m_webPages;

    HAS_FIELDS(SettingsController);
};
