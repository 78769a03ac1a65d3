#pragma once

#include "presentation/ViewOwner.h"
#include "screens/progression/relics/RelicInfoView.h"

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
