#include "screens/progression/chapters/ChapterEndController.h"

#include "economy/camp/CampaignDomainController.h"
#include "scene/camera/CameraRig.h"
#include "scene/map/MapLayoutEnding.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/progression/chapters/ChapterChangeController.h"

FIELDS(ChapterEndController, EntityController)
FIELDS(ChapterEndActivity, Activity)

void ChapterEndController::Initialize() {
    m_resourceLoader.GetResource(
        m_campaignDC->CurrentCampaign().CurrentArea().areaResourceName + "end",
        [this](ResourceHandle& camp) { ShowCamp(*camp.SceneObject()); }, false);
    Open();
}

void ChapterEndController::ShowCamp(Object& scene) {
    scene.SetActive(true);
    scene.Get<MapLayoutEnding>()->Rig().MoveFromOffset({0, -20, 70}, 12, Ease::OutQuad, false);
}

void ChapterEndController::ShowData(ChapterEndView& view) {
    m_subscriptions.Listen(view.OnContinueClicked, [this] { StartNewChapter(false); });
    view.SetData(m_renderDataFactory->Create());
}

void ChapterEndController::StartNewChapter(bool premiumReset) {
    auto data = std::make_shared<ChapterChangeController::TransitionData>();
    data->premiumReset = premiumReset;
    m_viewTransitionController->EnterActivity<ChapterChangeActivity>(data);
}

void ChapterEndController::Shutdown() {
    m_resourceLoader.Reset(true);
    ScreenOwner::Shutdown();
}

static const DeveloperCommand kOpen("open ChapterEnd", "the results of the chapter",
                                    OpenScreen<ChapterEndActivity>);
