#pragma once

#include "presentation/ViewOwner.h"
#include "screens/economy/tribe/TribeView.h"

struct HomeContext;

// The tribe's board, a panel behind which the map stays whole.
class TribeController : public PanelOwner<TribeView> {
public:
    void Initialize(HomeContext& homeContext, Done onViewActive, Done onShutdown);

private:
    void ShowData(TribeView& view) override;

    Injected<TribeViewRenderData::Factory> m_renderDataFactory;
    HomeContext* m_homeContext = nullptr;

    HAS_FIELDS(TribeController);
};
