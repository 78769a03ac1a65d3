#pragma once

#include "presentation/HudView.h"
#include "presentation/ViewOwner.h"
#include "presentation/widgets/ScrollListProvider.h"
#include "screens/progression/oldChiefs/ManagerRenderData.h"
#include "screens/progression/oldChiefs/ManagerTileView.h"

class ManagerDomainController;

// The chiefs of the older kind: those at the fire with the seats that are left, and those who look for work.
class ManagersView : public HudView {
public:
    using Managers = std::vector<ManagerRenderData::Factory::Data>;
    int DefaultDepth() const override { return 250; }    // covers the main menu
    void Initialize(const Managers& hired, const Managers& unemployed, int slots);

    Event<> addSlotClicked;
    Event<> recruitClicked;
    Event<int> hiredManagerClicked;    // his index, like the next
    Event<int> unemployedManagerClicked;

protected:
    void WireWidgets() override;
    void OnRelease() override;

private:
    using Tiles = ScrollListProvider<ManagerTileView>;
    void Fill(Tiles& tiles, ManagerTileView& tileTemplate, const Managers& managers, Event<int>& clicked);

    BaseButton* m_addSlotButton = nullptr;
    BaseButton* m_recruitButton = nullptr;
    ManagerTileView* m_hiredTemplate = nullptr;
    Object* m_slotTemplate = nullptr;
    ManagerTileView* m_unemployedTemplate = nullptr;

    Tiles m_hired, m_unemployed;

    HAS_FIELDS(ManagersView);
};

// The chiefs of the older kind, and the ways to all that can be done with them. Only developers come here.
class ManagersController : public ViewOwner<ManagersView> {
public:
    void Initialize() override { Open(); }

private:
    void ShowData(ManagersView& view) override;
    void SetViewData();
    void ShowManager(Manager& manager);
    void Promote(Manager& manager);

    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<ManagerDomainController> m_managerDC;
    Injected<ManagerRenderData::Factory> m_managerRenderDataFactory;

    HAS_FIELDS(ManagersController);
};
