/*
 * Declares the controller between start-up and the home screen. Initialize sets it going; the
 * private methods are the ways on from there, picked by the profile controller's answer and not by
 * the caller.
 */
#pragma once

#include "presentation/EntityController.h"

#include <string>

// The names are enough for the Injected fields below; the .cpp, which calls into these classes,
// includes their headers.
class ActivityController;
class AudioSystem;
class CampaignDomainController;
class CoroutineController;
class Engine;
class FrameTime;
class InventoryDomainController;
class LocalizationManager;
class Manager20DomainController;
class MessageController;
class ProfileController;
class RenderController;
class TelemetryDispatch;

// Loads the player's camp, or founds a new one, and goes home.
class LoginController : public EntityController {
public:
    void Initialize() override;

private:
    void OnNewGameStarted();
    // Reached directly, or from the button of the message about a lost camp.
    void FoundCamp();
    void OnProfileLoaded();
    void OnCriticalError(const std::string& message);
    // May run twice, before a message and again before home; it sets the same rate both times.
    void BeginToShow();
    void EnterHome();    // in the next frame

    Injected<ActivityController> m_activityController;
    Injected<AudioSystem> m_audioSystem;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<CoroutineController> m_coroutineController;
    Injected<Engine> m_engine;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<FrameTime> m_frameTime;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<LocalizationManager> m_localizationManager;
    Injected<Manager20DomainController> m_manager20DC;
    Injected<MessageController> m_messageController;
    Injected<ProfileController> m_profileController;
    Injected<RenderController> m_renderController;
    Injected<TelemetryDispatch> m_telemetry;

    HAS_FIELDS(LoginController);
};
