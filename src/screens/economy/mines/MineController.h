#pragma once

#include "presentation/ViewOwner.h"
#include "screens/economy/boosts/BoosterWidgetRenderData.h"
#include "screens/economy/mines/MinableItemRenderData.h"
#include "screens/economy/mines/MineRenderData.h"
#include "screens/economy/mines/MineView.h"
#include "screens/progression/chiefs/Manager20RenderData.h"

class BoostersDomainController;
class BuildTreeDomainController;
class CampaignDomainController;
class FeatureLockController;
class ManagerDoor;
class MapModifierController;
class ToastController;
class ViewEventController;
enum class CurrencyType;
struct HomeContext;

// Runs the panel of one mine. The same controller serves every mine: opening another one while the panel is
// there shows that one in its place.
class MineController : public PanelOwner<MineView> {
public:
    using ItemSelected = std::function<void(int mineId, std::optional<ItemType>)>;

    // With a callback for an ore, all that the player can do is to choose one, or none by closing the panel.
    void Initialize(int mineId, HomeContext& context, Done onViewActive, Done onShutdown,
                    bool immediate = false, ItemSelected onItemSelected = nullptr);
    void Shutdown() override;

private:
    void ShowData(MineView& view) override;
    void ShowNewData(MineView& view) override;
    void Show(MineView& view, Done onActive) override;
    void HandleBackClicked() override;
    void SetViewData();
    void SetStatData(MineStat stat);
    void SetBoostData();
    void SetCurrencyGeneration();
    void Upgrade(MineStat stat);
    void StartBoost();
    void SelectItem(int index);
    bool IsEvent() const;    // its porters don't grow faster

    Injected<AudioSystem> m_audioSystem;
    Injected<BoostersDomainController> m_boostersDC;
    Injected<BoosterWidgetRenderData::Factory> m_boosterWidgetRenderDataFactory;
    Injected<BuildTreeDomainController> m_skillTreeDC;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<FeatureLockController> m_featureLockController;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<Manager20RenderData::Factory> m_manager20RenderDataFactory;
    Injected<ManagerDoor> m_managerDoor;
    Injected<MapModifierController> m_mapModController;
    Injected<MinableItemRenderData::Factory> m_minableItemRenderDataFactory;
    Injected<MineDomainController> m_mineDC;
    Injected<MineUpgradeableVectorRenderData::Factory> m_mineUpgradeableVectorRenderDataFactory;
    Injected<ToastController> m_toastController;
    Injected<ViewEventController> m_viewEventController;

    HomeContext* m_homeContext = nullptr;
    Mine* m_mine = nullptr;
    ItemSelected m_onItemSelected;
    bool m_openImmediate = false;

    HAS_FIELDS(MineController);
};
