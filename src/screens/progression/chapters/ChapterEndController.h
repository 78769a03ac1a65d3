#pragma once

#include "presentation/ScreenActivity.h"
#include "presentation/ViewOwner.h"
#include "screens/progression/chapters/ChapterEndRenderData.h"
#include "screens/progression/chapters/ChapterEndView.h"

class EntityControllerFactory;
class FeatureLockController;
class TimedEventsController;
class ViewEventController;

// Looks back at a chapter before the tribe moves on. Nothing is sold before it has arrived.
class ChapterEndController : public ScreenOwner<ChapterEndView> {
public:
    // Entered with it, the player has already decided how the camp is sold; else this screen asks.
    static EntranceData Sold(bool premiumReset);

    void Initialize(const EntranceData& sale);
    void Shutdown() override;

private:
    void ShowData(ChapterEndView& view) override;
    void Hide(ChapterEndView& view) override { view.ReleaseAndEvict(); }
    void ShowCamp(Object& scene);
    void HandleContinueClicked();
    void StartNewChapter(EntranceData sale);

    Injected<CampaignDomainController> m_campaignDC;
    Injected<ChapterEndRenderData::Factory> m_renderDataFactory;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<FeatureLockController> m_featureLockController;
    Injected<TimedEventsController> m_timedEventsController;
    Injected<ViewEventController> m_viewEventController;
    ResourceLoader m_resourceLoader;
    EntranceData m_sale;

    HAS_FIELDS(ChapterEndController);
};

class ChapterEndActivity : public ScreenActivity<ChapterEndController> {
    HAS_FIELDS(ChapterEndActivity);
};
