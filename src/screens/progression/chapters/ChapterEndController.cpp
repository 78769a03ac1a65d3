/*
 * Shows the results of a chapter with its finished camp, and settles how the camp is to be sold
 * before the journey starts. A sale given to Initialize is passed on as it is; without one, the
 * continue button makes a plain sale or first asks whether to double the reward. Each way ends in
 * StartNewChapter, which hands the sale to ChapterChangeActivity.
 */
#include "screens/progression/chapters/ChapterEndController.h"

#include "economy/camp/CampaignDomainController.h"
#include "liveops/FeatureLockController.h"
#include "liveops/events/TimedEventsController.h"
#include "presentation/ViewEventController.h"
#include "scene/camera/CameraRig.h"
#include "scene/map/MapLayoutEnding.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/progression/chapters/ChapterChangeController.h"
#include "screens/progression/chapters/ChapterStart.h"
#include "screens/progression/chapters/DoubleExp.h"

FIELDS(ChapterEndController, EntityController)
FIELDS(ChapterEndActivity, Activity)

EntranceData ChapterEndController::Sold(bool premiumReset) {
    // This only describes the sale. Nothing is reset or paid out here; the object is merely
    // carried along to the next screens.
    auto sale = std::make_shared<ChapterStartController::TransitionData>();
    sale->premiumReset = premiumReset;
    return sale;
}

void ChapterEndController::Initialize(const EntranceData& sale) {
    m_sale = sale;
    // The ending scene is named by adding "end" straight to the name of the area's own scene. Open
    // does not wait for it in the callback, so the results do not depend on the scene being there.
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
    m_subscriptions.Listen(view.OnContinueClicked, [this] { HandleContinueClicked(); });
    // A tournament may end meanwhile: then this camp has counted.
    for (Event<>* change :
         {&m_viewEventController->OnStatModifiersUpdated, &m_timedEventsController->onTimedEventStateChanged})
        m_subscriptions.Listen(*change, [this] { m_view->SetData(m_renderDataFactory->Create()); });
    // The data must be set before CountUp, which works on the copy that SetData stores. The
    // listeners above call SetData alone, so a refresh does not start the count again.
    view.SetData(m_renderDataFactory->Create());
    view.CountUp();
}

void ChapterEndController::HandleContinueClicked() {
    // The order matters: a sale handed in wins even when the reset feature is unlocked. With none,
    // a locked feature gives premiumReset = false without asking, and an unlocked one lets the
    // player's answer decide.
    if (m_sale) return StartNewChapter(m_sale);
    if (!m_featureLockController->IsFeatureUnlocked(LockableFeature::Reset))
        return StartNewChapter(Sold(false));
    m_entityControllerFactory->Create<DoubleExpController>()->Initialize(
        WhileHere([this](bool isDoubled) { StartNewChapter(Sold(isDoubled)); }));
}

void ChapterEndController::StartNewChapter(EntranceData sale) {
    m_viewTransitionController->EnterActivity<ChapterChangeActivity>(std::move(sale));
}

void ChapterEndController::Shutdown() {
    m_resourceLoader.Reset(true);
    ScreenOwner::Shutdown();
}

static const DeveloperCommand kOpenChapterEnd(
    "open ChapterEnd", "the results of the chapter", [](Services& game) -> std::string {
        if (!game.Get<CampaignDomainController>().IsDefaultCampaign()) return "events have one chapter alone";
        OpenScreen<ChapterEndActivity>(game);
        return "";
    });
static const DeveloperCommand kOpenDoubleExp(
    "open DoubleExp", "its reward, once or twice: then the camp is sold", [](Services& game) {
        // Sold is static, so the sale can be made here without a ChapterEndController; the answer
        // goes straight into premiumReset.
        game.Get<EntityControllerFactory>().Create<DoubleExpController>()->Initialize(
            [&game](bool isDoubled) {
                game.Get<ViewTransitionController>().EnterActivity<ChapterChangeActivity>(
                    ChapterEndController::Sold(isDoubled));
            });
    });
