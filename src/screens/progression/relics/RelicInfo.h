#pragma once

#include "presentation/PopupView.h"
#include "presentation/ViewOwner.h"
#include "screens/progression/relics/RelicRenderData.h"

class RelicTileView;
class UILocalizedText;

// One relic in large.
class RelicInfoView : public PopupView {
public:
    // With one more line of text, or without.
    void SetViewData(const std::shared_ptr<RelicRenderData>& relic, std::string_view additionalData);

protected:
    void OnRelease() override;

private:
    RelicTileView* m_relicTileView = nullptr;
    Object* m_addDataline = nullptr;
    UILocalizedText* m_addDataLabel = nullptr;
    Object* m_addDataSpace = nullptr;

    HAS_FIELDS(RelicInfoView);
};

// Tells all about one relic.
class RelicInfoController : public ViewOwner<RelicInfoView> {
public:
    // More to say about it may be a text or its key.
    void Initialize(int relicId, std::string additionalData = "");

private:
    void ShowData(RelicInfoView& view) override;

    Injected<RelicRenderData::Factory> m_relicRenderDataFactory;
    int m_relicId = 0;
    std::string m_additionalData;

    HAS_FIELDS(RelicInfoController);
};
