/*
 * Plays the journey between two chapters as a chain of timed steps. Initialize loads the road and,
 * if the campaign names one, the world map; once they are loaded, FollowRoad starts. With a map, a
 * fade leads on to FollowMap; without one, the road leads straight to Arrive. Arrive enters the
 * chapter start with the sale that Initialize was given.
 */
#include "screens/progression/chapters/ChapterChangeController.h"

#include "core/CoroutineController.h"
#include "economy/camp/CampaignDomainController.h"
#include "presentation/ViewTransitionController.h"
#include "presentation/resources/ResourceCollection.h"
#include "presentation/sound/AudioSystem.h"
#include "scene/camera/CameraRig.h"
#include "scene/map/MapLayout.h"
#include "scene/worldMap/WorldMapBanner.h"
#include "scene/worldMap/WorldMapComponent.h"
#include "screens/economy/orders/OrderDesk.h"
#include "screens/progression/chapters/ChapterStart.h"

FIELDS(ChapterChangeController, EntityController)
FIELDS(ChapterChangeActivity, Activity)

void ChapterChangeController::Initialize(const EntranceData& sale) {
    EntityController::Initialize();
    m_sale = sale;
    const Campaign& campaign = m_campaignDC->CurrentCampaign();
    // With the area index at 3, a ready next hall makes this 4; otherwise it stays 3, and the map
    // shows the way to the current chapter.
    m_chapter = campaign.CurrentAreaIndex() + (m_orderDesk->IsNextHallReady() ? 1 : 0);
    const std::string road = "env.road", map = campaign.Definition().worldMapResourceName;
    std::vector<std::string> scenes{road};
    if (!map.empty()) scenes.push_back(map);
    m_resourceLoader.GetResources(
        scenes,
        [this, road, map](ResourceCollection& loaded) {
            // A scene missing from the collection gives null. The later steps check for that, so
            // the journey goes on without it.
            const auto find = [&loaded](const std::string& name) {
                const ResourceHandlePtr scene = loaded.Get(name);
                return scene ? scene->SceneObject() : nullptr;
            };
            m_road = find(road);
            if (!map.empty()) m_worldMap = find(map);
            FollowRoad();
        },
        false, false);
}

void ChapterChangeController::Later(float seconds, void (ChapterChangeController::*step)()) {
    m_subscriptions.Hold(m_coroutineController->DelayAction([this, step] { (this->*step)(); }, seconds));
}

void ChapterChangeController::FollowRoad() {
    constexpr float kWay = 45, kSeconds = 5;
    m_audioSystem->PostEvent(AudioEvent::TRAVELING_TO_NEXT_CHAPTER);
    if (m_road) {
        m_road->SetActive(true);
        // Starts 45 units back and moves at 45 / 5 = 9 units a second, so the camera arrives as
        // the five seconds end.
        m_road->Get<MapLayout>()->Rig().MoveFromOffset({0, 0, -kWay}, kWay / kSeconds, Ease::Linear, false);
    }
    EntityInitializeFinish();
    constexpr float kFade = 0.2f;
    // With a map, the fade begins 0.2 s early, at 4.8 s, while the camera is still moving. Without
    // one, all five seconds are played.
    if (m_worldMap)
        Later(kSeconds - kFade, &ChapterChangeController::FadeToMap);
    else
        Later(kSeconds, &ChapterChangeController::Arrive);
}

void ChapterChangeController::FadeToMap() {
    // The scenes are swapped in the callback, and the fade is taken away only after that, so the
    // jump from road to map stays hidden.
    m_viewTransitionController->ShowTransition(
        TransitionType::Fade, WhileHere([this] {
            FollowMap();
            m_viewTransitionController->HideTransition(TransitionType::Fade);
        }));
}

void ChapterChangeController::FollowMap() {
    constexpr float kWay = 25, kSeconds = 5, kFlagAfter = 2;
    if (m_road) m_road->SetActive(false);
    m_worldMap->SetActive(true);
    auto& map = *m_worldMap->Get<WorldMapComponent>();
    map.ShowWayTo(m_chapter);
    map.Rig().MoveFromOffset({-kWay, 0, 0}, kWay / kSeconds, Ease::OutCubic, false);
    WorldMapBanner* banner = map.Banner(m_chapter);
    // The path is animated only towards a later chapter. If the next hall is not ready, m_chapter
    // equals the current index and the path is left alone.
    if (banner && m_chapter > m_campaignDC->CurrentCampaign().CurrentAreaIndex())
        banner->StartPathAnimation();
    // Both delays count from now: the flag goes up at 2 s and the arrival follows at 5 s.
    Later(kFlagAfter, &ChapterChangeController::RaiseFlag);
    Later(kSeconds, &ChapterChangeController::Arrive);
}

void ChapterChangeController::RaiseFlag() {
    if (WorldMapBanner* banner = m_worldMap->Get<WorldMapComponent>()->Banner(m_chapter))
        banner->SetBannerActive(true);
}

void ChapterChangeController::Arrive() {
    m_viewTransitionController->EnterActivity<ChapterStartActivity>(m_sale);
}

void ChapterChangeController::Shutdown() {
    // m_road and m_worldMap came from this loader, so no step may use them after this.
    m_resourceLoader.Reset(true);
    EntityController::Shutdown();
}
