#pragma once

#include "presentation/EntityController.h"
#include "screens/economy/mine/MineView.h"

class MineDomainController;
class StatModifierDomainController;
class ViewEventController;
class ViewProvider;

// Runs the panel of one mine. The same controller serves every mine: opening another one while the panel is
// there shows that one in its place.
class MineController : public EntityController {
public:
    using Done = std::function<void()>;
    void Initialize(int mineId, Done onShutdown);
    void Shutdown() override;

private:
    void ViewReady(ViewPtr<MineView> view);
    void SetViewData();
    void Upgrade(MineStat stat);

    Injected<InventoryDomainController> m_inventoryDC;
    Injected<MineDomainController> m_mineDC;
    Injected<MineUpgradeableVectorRenderData::Factory> m_renderDataFactory;
    Injected<StatModifierDomainController> m_statModDC;
    Injected<ViewProvider> m_viewProvider;

    ViewPtr<MineView> m_mineView;
    Mine* m_mine = nullptr;    // none: the panel is closed
    Done m_onShutdown;

    HAS_FIELDS(MineController);
};
