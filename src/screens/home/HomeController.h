#pragma once

#include "presentation/EntityController.h"
#include "presentation/IResetable.h"
#include "presentation/ScreenLocker.h"
#include "screens/home/HomeActivity.h"
#include "screens/home/HomeContext.h"

#include <deque>
#include <functional>

class BuildingsDomainController;
class CampaignDomainController;
class CloudSaveController;
class RewardFlight;
class ViewProvider;
class WelcomeBackController;

// Runs the home screen. Its parts load side by side and appear together; then comes what the player should
// see first, one after the other: what was built meanwhile, for example. Only after that the screen is
// theirs.
class HomeController : public EntityController, public IResetable {
public:
    using Done = std::function<void()>;
    using TransitionData = HomeActivity::TransitionData;

    void Initialize(const std::shared_ptr<const TransitionData>& data);
    void Shutdown() override;
    EntranceData GetActivityEntranceData() const override { return m_entranceData; }

    HomeContext& Context() { return m_homeContext; }
    void Reset() override;    // closes the open panel

    // The next visit of the camp begins with the panel of this one: for panels that lead to another screen.
    void SelectMapObjectOnReopen(MapObjectID id) { m_entranceData->mapObjectId = id; }
    void SelectMenuPlaceOnReopen(MainMenuToggleType place) { m_entranceData->menuPlace = place; }
    // Shows how the next building of the queue is built. With none there, nothing happens, and no callback
    // comes.
    void ConstructBuildingDelayed(Done onComplete = nullptr);

private:
    using IntroAction = std::function<void(Done onComplete)>;

    void Load();
    void Show();
    void StartIntro();
    void RunNextIntroAction();
    void ConstructBuildings(Done onComplete);    // all of the queue
    void FinishIntro();

    Injected<BuildingsDomainController> m_buildingsDC;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<CloudSaveController> m_cloudSaveController;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<RewardFlight> m_rewardFlight;
    Injected<ViewProvider> m_viewProvider;
    Injected<WelcomeBackController> m_welcomeBackController;
    Services& m_services = Services::Current();

    HomeContext m_homeContext;
    std::shared_ptr<TransitionData> m_entranceData;    // the way back leads here with it
    std::deque<IntroAction> m_introActions;
    ScreenLock m_lock;    // until all parts are there

    HAS_FIELDS(HomeController);
};
