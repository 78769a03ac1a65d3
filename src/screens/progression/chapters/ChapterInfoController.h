#pragma once

#include "presentation/ViewOwner.h"
#include "screens/progression/chapters/ChapterInfoRenderData.h"
#include "screens/progression/chapters/ChapterInfoView.h"

// Introduces the chapter that has just begun.
class ChapterInfoController : public ViewOwner<ChapterInfoView> {
public:
    void Initialize(Done onComplete);    // called once, whatever becomes of the popup
    void Shutdown() override;

private:
    void ShowData(ChapterInfoView& view) override { view.SetData(m_renderDataFactory->Create()); }
    void Hide(ChapterInfoView& view) override { view.DeactivateReleaseAndEvict(); }

    Injected<ChapterInfoRenderData::Factory> m_renderDataFactory;
    Done m_onComplete;

    HAS_FIELDS(ChapterInfoController);
};
