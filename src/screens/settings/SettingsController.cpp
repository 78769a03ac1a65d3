/*
 * Ties the settings popup to the services behind it. Opening subscribes to the view's events and
 * then hands it a snapshot built by the factory. Volume, language, cloud and web page events each
 * go straight to their service. The cloud action is the one that brings a second snapshot while
 * the popup is open.
 */
#include "screens/settings/SettingsController.h"

#include "core/LocalizationManager.h"
#include "core/Version.h"
#include "presentation/sound/AudioSystem.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/home/cloud/CloudSaveController.h"
#include "services/online/GPSAdapter.h"
#include "services/online/WebPages.h"

FIELDS(SettingsController, EntityController)

SettingsViewRenderData SettingsViewRenderData::Factory::Create() const {
    return {.musicVolume = m_audioSystem->GetMusicVolume(),
            .sfxVolume = m_audioSystem->GetSfxVolume(),
            .hasCloud = !m_gpsAdapter->CloudFolder().empty(),
            .cloudLoggedIn = m_gpsAdapter->IsAuthenticated(),
            .hasCommunity = m_webPages->Has(WebPage::Community),
            .hasPrivacyPolicy = m_webPages->Has(WebPage::PrivacyPolicy),
            .version = kGameVersion.ToText()};
}

void SettingsController::ShowData(SettingsView& view) {
    m_subscriptions.Listen(view.onMusicVolumeChanged,
                           [this](float volume) { m_audioSystem->SetMusicVolume(volume); });
    m_subscriptions.Listen(view.onSfxVolumeChanged,
                           [this](float volume) { m_audioSystem->SetSfxVolume(volume); });
    m_subscriptions.Listen(view.languageButtonClicked, [this] { m_localizationManager->SetNextLanguage(); });
    m_subscriptions.Listen(view.cloudSaveButtonClicked, [this] {
        // The snapshot is made inside the callback, not before the call, so that it shows the
        // login state after the cloud work.
        m_cloudSaveController->HandleCloudButton(
            WhileHere([this] { m_view->SetData(m_renderDataFactory->Create()); }));
    });
    m_subscriptions.Listen(view.discordButtonClicked, [this] { m_webPages->Open(WebPage::Community); });
    m_subscriptions.Listen(view.privacyPolicyButtonClicked,
                           [this] { m_webPages->Open(WebPage::PrivacyPolicy); });
    view.SetData(m_renderDataFactory->Create());
}

static const DeveloperCommand kOpenSettings("open Settings", "how loud, and in which language",
                                            OpenScreen<SettingsController>);
