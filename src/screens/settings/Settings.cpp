/*
 * Runs the settings popup: the view turns sliders and buttons into events, the factory collects
 * the current state, and the controller applies each event to the service that owns it. Nothing is
 * gathered for a later confirmation. The view is filled when it opens and again when the cloud
 * button's work reports back. The popup can also list the remote configuration as text.
 */
#include "screens/settings/Settings.h"

#include "core/LocalizationManager.h"
#include "core/Version.h"
#include "engine/ui/Slider.h"
#include "presentation/MessageController.h"
#include "presentation/sound/AudioSystem.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/home/cloud/CloudSaveController.h"
#include "services/online/GPSAdapter.h"
#include "services/online/RemoteConfig.h"
#include "services/online/WebPages.h"

#include <fmt/format.h>

FIELDS(SettingsView, PopupView, required(m_musicSlider), required(m_sfxSlider), required(m_languageButton),
       required(m_cloudSaveButton), required(m_discordButton), required(m_privacyPolicyButton),
       required(m_remoteConfigButton), required(m_versionLabel))
FIELDS(SettingsController, EntityController)

void SettingsView::WireWidgets() {
    PopupView::WireWidgets();
    // The pairs refer to the view's own event members rather than copies, so that a press reaches
    // whoever listens to the view.
    const std::pair<BaseButton*, const Event<>&> buttons[] = {
        {m_languageButton, languageButtonClicked},
        {m_cloudSaveButton, cloudSaveButtonClicked},
        {m_discordButton, discordButtonClicked},
        {m_privacyPolicyButton, privacyPolicyButtonClicked},
        {m_remoteConfigButton, remoteConfigButtonClicked},
    };
    for (const auto& [button, event] : buttons) ReSetButtonCallback(button, Tell(event));
    WireVolume(*m_musicSlider, onMusicVolumeChanged);
    WireVolume(*m_sfxSlider, onSfxVolumeChanged);
}

// Passes slider movement on as volume, with a snap to zero near the lower end. Slider and event
// are captured by reference, so both must outlive the listener.
void SettingsView::WireVolume(Slider& slider, const Event<float>& event) {
    constexpr float VOLUME_SNAP_THRESHOLD = 0.1f;    // silence is easy to hit
    m_widgets.Listen(slider.onChanged, [&slider, &event](float volume) {
        // A value of 0.05 sets the slider to 0 and is not passed on itself. Zero fails the first
        // test and so goes through to the event without snapping again, and 0.1 itself is passed
        // on unchanged.
        if (volume > 0 && volume < VOLUME_SNAP_THRESHOLD) return slider.SetValue(0);
        event.Raise(volume);
    });
    // The click sounds when the finger lets go, not for each step of the drag.
    m_widgets.Listen(slider.onPointerUp, [this] { m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK); });
}

void SettingsView::SetData(const SettingsViewRenderData& data) {
    m_musicSlider->SetValue(data.musicVolume);
    m_sfxSlider->SetValue(data.sfxVolume);
    // The same button signs in or loads the save, so its caption follows the login state.
    m_cloudSaveButton->SetText(data.cloudLoggedIn ? "#SETTINGS_LOAD_CLOUD_SAVE" : "#SETTINGS_CLOUD_LOGIN");
    m_discordButton->GetObject().SetActive(data.hasCommunity);
    m_privacyPolicyButton->GetObject().SetActive(data.hasPrivacyPolicy);
    m_versionLabel->SetText(data.version);
}

SettingsViewRenderData SettingsViewRenderData::Factory::Create() const {
    // Designated initializers have to keep the order in which the struct declares its fields.
    return {.musicVolume = m_audioSystem->GetMusicVolume(),
            .sfxVolume = m_audioSystem->GetSfxVolume(),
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
    // The work may change the login state, so the callback builds new data and fills the view
    // again, which also renews the button's caption.
    m_subscriptions.Listen(view.cloudSaveButtonClicked, [this] {
        m_cloudSaveController->HandleCloudButton(
            WhileHere([this] { m_view->SetData(m_renderDataFactory->Create()); }));
    });
    m_subscriptions.Listen(view.discordButtonClicked, [this] { m_webPages->Open(WebPage::Community); });
    m_subscriptions.Listen(view.privacyPolicyButtonClicked,
                           [this] { m_webPages->Open(WebPage::PrivacyPolicy); });
    m_subscriptions.Listen(view.remoteConfigButtonClicked, [this] { ShowRemoteConfig(); });
    // Fills the view after all listeners are in place.
    view.SetData(m_renderDataFactory->Create());
}

// As the game reads them: the first letter of a name tells how.
void SettingsController::ShowRemoteConfig() {
    std::string lines;
    // Walks the keys by number, which needs the enum to run from 0 without gaps.
    for (size_t i = 0; i < EnumCount<RemoteConfigKey>(); ++i) {
        const auto key = static_cast<RemoteConfigKey>(i);
        const std::string name = EnumName(key);
        // The first letter picks the getter: B reads a bool, D a double, L a long, and any other
        // letter falls through to the string getter. A new key therefore needs a name that starts
        // with the letter of its type. Each branch yields a string, so the results can be joined
        // into one line.
        lines += name + ": " +
                 (name[0] == 'B'   ? fmt::format("{}", m_remoteConfig->GetBool(key))
                  : name[0] == 'D' ? fmt::format("{}", m_remoteConfig->GetDouble(key))
                  : name[0] == 'L' ? fmt::format("{}", m_remoteConfig->GetLong(key))
                                   : m_remoteConfig->GetString(key)) +
                 "\n";
    }
    m_messageController->ShowMessage("Config", lines);
}

static const DeveloperCommand kOpenSettings("open Settings", "how loud, and in which language",
                                            OpenScreen<SettingsController>);
