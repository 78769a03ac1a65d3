#pragma once

#include "presentation/EntityController.h"

#include <functional>
#include <vector>

class AdService;
class CoroutineController;
class GameConstants;
class IdleRewardDomainController;
class MineDomainController;

// Turns the time away into goods whenever the player comes back. A long absence gets a popup that lists what
// it brought, and an offer to double the goods; a short one, the time of an ad, and what a camp was
// owed before its first mine are made up for in silence. There is one for the whole run.
class WelcomeBackController : public EntityController {
public:
    using Done = std::function<void()>;
    void Initialize() override;    // once, at start-up
    void Shutdown() override;

    // From now on it sees to the time away, beginning with what has gathered so far. Calls back once the
    // player has seen that, or at once.
    void EnableController(Done onComplete);
    void DisableController();    // time away gathers until somebody enables it again
    bool Enabled() const { return m_enabled; }

private:
    void ShowView(Done onComplete);
    void ContinueShowView(Done onComplete);
    bool IdleTimeTooShortToDisplay() const;
    void InvokeOnCloseCallbacks();

    Injected<AdService> m_adService;
    Injected<CoroutineController> m_coroutineController;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<GameConstants> m_gameConstants;
    Injected<IdleRewardDomainController> m_idleRewardDC;
    Injected<MineDomainController> m_mineDC;

    bool m_silentSimulation = false;    // the next time away is that of an ad
    bool m_enabled = false;
    std::vector<Done> m_viewClosedCallbacks;
    Subscriptions m_idleReward;    // while it is enabled

    HAS_FIELDS(WelcomeBackController);
};
