#include "screens/progression/chapters/ChapterChangeController.h"

#include "core/CoroutineController.h"
#include "presentation/ViewTransitionController.h"
#include "presentation/sound/AudioSystem.h"
#include "scene/camera/CameraRig.h"
#include "scene/map/MapLayout.h"

FIELDS(ChapterChangeController, EntityController)
FIELDS(ChapterChangeActivity, Activity)

void ChapterChangeController::Initialize(const EntranceData& data) {
    EntityController::Initialize();
    m_sale = data;
    m_resourceLoader.GetResource(
        "env.road", [this](ResourceHandle& road) { FollowRoad(road.SceneObject()); }, false,
        [this](const ResourceError&) { FollowRoad(nullptr); });
}

void ChapterChangeController::FollowRoad(Object* scene) {
    constexpr float kWay = 45, kSeconds = 5;
    m_audioSystem->PostEvent(AudioEvent::TRAVELING_TO_NEXT_CHAPTER);
    if (scene) {
        scene->SetActive(true);
        scene->Get<MapLayout>()->Rig().MoveFromOffset({0, 0, -kWay}, kWay / kSeconds, Ease::Linear, false);
    }
    EntityInitializeFinish();
    m_subscriptions.Hold(m_coroutineController->DelayAction(
        [this] { m_viewTransitionController->EnterActivity<ChapterStartActivity>(m_sale); }, kSeconds));
}

void ChapterChangeController::Shutdown() {
    m_resourceLoader.Reset(true);
    EntityController::Shutdown();
}
