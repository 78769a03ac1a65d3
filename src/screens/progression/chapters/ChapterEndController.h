#pragma once

#include "presentation/ScreenActivity.h"
#include "presentation/ViewOwner.h"
#include "screens/progression/chapters/ChapterEndRenderData.h"
#include "screens/progression/chapters/ChapterEndView.h"

// Looks back at a chapter before the tribe moves on.
class ChapterEndController : public ScreenOwner<ChapterEndView> {
public:
    void Initialize() override;
    void Shutdown() override;

private:
    void ShowData(ChapterEndView& view) override;
    void Hide(ChapterEndView& view) override { view.ReleaseAndEvict(); }
    void ShowCamp(Object& scene);
    void StartNewChapter(bool premiumReset);

    Injected<CampaignDomainController> m_campaignDC;
    Injected<ChapterEndRenderData::Factory> m_renderDataFactory;
    ResourceLoader m_resourceLoader;

    HAS_FIELDS(ChapterEndController);
};

class ChapterEndActivity : public ScreenActivity<ChapterEndController> {
    HAS_FIELDS(ChapterEndActivity);
};
