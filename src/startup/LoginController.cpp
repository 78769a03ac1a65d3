/*
 * Asks the profile controller for the player's camp and goes on in one of three callbacks. A new
 * game and a loaded one both enable saving, start the sound, send a telemetry record and enter the
 * home screen a frame later. A critical error enables no saving and ends in quitting with code 1.
 * Whatever is to be seen, a message or the home screen, is preceded by BeginToShow, which sets the
 * frame rate.
 */
#include "startup/LoginController.h"

#include "core/CoroutineController.h"
#include "core/LocalizationManager.h"
#include "core/ReadablePath.h"
#include "core/RenderController.h"
#include "core/TelemetryDispatch.h"
#include "core/TelemetryRecords.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/gfx/Device.h"
#include "engine/platform/Engine.h"
#include "presentation/ActivityController.h"
#include "presentation/MessageController.h"
#include "presentation/ViewTransitionController.h"
#include "presentation/sound/AudioSystem.h"
#include "progression/chiefs/Manager20DomainController.h"
#include "screens/exception/Exception.h"
#include "screens/home/HomeActivity.h"
#include "services/saves/ProfileController.h"

FIELDS(LoginController, EntityController)

void LoginController::Initialize() {
    EntityController::Initialize();
    m_profileController->Initialize([this] { OnNewGameStarted(); }, [this] { OnProfileLoaded(); },
                                    [this](const std::string& message) { OnCriticalError(message); });
}

// Nothing is written before the player has read what happened: they may leave, and mend the old files.
void LoginController::OnNewGameStarted() {
    const std::string lost = m_profileController->UnreadableCamp();
    // Where nothing is drawn nobody could press the button, and the login would wait for good; so
    // the new camp is taken without the message.
    if (lost.empty() || !m_engine->GetDevice().Draws()) return FoundCamp();
    BeginToShow();
    m_messageController->ShowMessage(
        "#UI_CAMP_LOST", m_localizationManager->LocalizeAndFormat("#UI_CAMP_LOST_DESC", {ReadablePath(lost)}),
        "#UI_OK", [this] { FoundCamp(); }, false);
}

void LoginController::FoundCamp() {
    m_profileController->SetSavesEnabled();
    m_audioSystem->Initialize();
    m_telemetry->SendObject(NextChapterEvent{m_campaignDC->CurrentCampaign().CurrentAreaIndex()});
    EnterHome();
}

void LoginController::OnProfileLoaded() {
    m_profileController->SetSavesEnabled();
    m_audioSystem->Initialize();
    const auto held = [this](CurrencyType type) { return m_inventoryDC->GetCurrencyQuantity(type); };
    const int duplicates = m_manager20DC->GetAllDuplicatesCount();
    m_telemetry->SendObject(ProfileLoadedEvent{held(CurrencyType::Premium), held(CurrencyType::ValorToken),
                                               held(CurrencyType::Prestige), duplicates});
    // Only a loaded camp gets the loading screen here; a new one goes home without it.
    m_viewTransitionController->ShowLoadingScreen();
    EnterHome();
}

// Nothing is saved over what couldn't be read.
void LoginController::OnCriticalError(const std::string& message) {
    // Captures the engine's address and not this controller, so the popup can call it later
    // without relying on the login.
    const auto leave = [engine = &*m_engine] { engine->Quit(1); };
    if (!m_engine->GetDevice().Draws()) return leave();    // nobody would ever close the popup
    BeginToShow();
    m_entityControllerFactory->Create<ExceptionController>()->Initialize(message, leave);
}

// Until now nobody waited for the next picture.
void LoginController::BeginToShow() { m_renderController->SetBaseFps(30); }

void LoginController::EnterHome() {
    // The action uses this controller a frame later, so what DelayActionOneFrame returns is held
    // with the controller's other subscriptions.
    m_subscriptions.Hold(m_coroutineController->DelayActionOneFrame([this] {
        BeginToShow();
        auto data = std::make_shared<HomeActivity::TransitionData>();
        data->showLongIntro = true;
        m_activityController->EnterActivity<HomeActivity>(std::move(data));
        LogInfo(this, "At home {:.2f} s after the start", m_frameTime->RealNow());
    }));
}
