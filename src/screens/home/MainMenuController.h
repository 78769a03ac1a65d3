#pragma once

#include "presentation/ViewOwner.h"
#include "screens/economy/tribe/TribeViewRenderData.h"
#include "screens/home/MainMenuView.h"

class BuildTreeDomainController;
class CampaignTables;
class CoroutineController;
class HintController;
class MapModifierController;
class OrderDesk;
class OrderDomainController;
class TasksDomainController;
struct GameVariant;
struct HomeContext;

// Runs the main menu: which places there are and which of them are open yet, and where something waits for
// the player.
class MainMenuController : public ViewOwner<MainMenuView> {
public:
    void Initialize(HomeContext& context, Done onReady);
    void Shutdown() override;
    // At once: the map ends above it.
    void ShowView(Done onComplete) { m_view->SetViewActiveImmediate(true, std::move(onComplete)); }

    // By those who open panels; no panel opens or closes by it.
    void SetToggle(MainMenuToggleType type, bool isOn) { m_view->SetToggle(type, isOn); }
    void SetTogglesOff() { m_view->SetAllTogglesOff(); }
    void LockAllToggles() { m_view->SetAllTogglesNotInteractable(); }
    void UpdateToggleStates();

private:
    void ShowData(MainMenuView& view) override;
    void Show(MainMenuView&, Done) override { m_onReady(); }    // it waits for the rest of the screen
    void UpdateNotifications();
    bool IsTribeVariant() const;

    Injected<BuildTreeDomainController> m_skillTreeDC;
    Injected<CampaignTables> m_tables;
    Injected<CoroutineController> m_coroutineController;
    Injected<GameVariant> m_variant;
    Injected<HintController> m_hintController;
    Injected<MapModifierController> m_mapModController;
    Injected<OrderDesk> m_orderDesk;
    Injected<OrderDomainController> m_orderDC;
    Injected<TasksDomainController> m_tasksDC;
    Injected<TribeViewRenderData::Factory> m_tribeRenderDataFactory;

    HomeContext* m_homeContext = nullptr;
    Done m_onReady;

    HAS_FIELDS(MainMenuController);
};
