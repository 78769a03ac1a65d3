#pragma once

#include "presentation/EntityController.h"
#include "screens/economy/boost/BoosterWidgetRenderData.h"
#include "screens/economy/mine/MinableItemRenderData.h"
#include "screens/economy/mine/MineRenderData.h"
#include "screens/economy/mine/MineView.h"

class BoostersDomainController;
class BuildTreeDomainController;
class CampaignDomainController;
class FeatureLockController;
class MapModifierController;
class StatModifierDomainController;
class ToastController;
class ViewProvider;
enum class CurrencyType;
struct HomeContext;

// Runs the panel of one mine. The same controller serves every mine: opening another one while the panel is
// there shows that one in its place.
class MineController : public EntityController {
public:
    using Done = std::function<void()>;
    using ItemSelected = std::function<void(int mineId, ItemType)>;

    // With a callback for an ore, all that the player can do is to choose one.
    void Initialize(int mineId, HomeContext& context, Done onViewActive, Done onShutdown,
                    bool immediate = false, ItemSelected onItemSelected = nullptr);
    void Shutdown() override;

private:
    void ViewReady(ViewPtr<MineView> view);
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
    Injected<FeatureLockController> m_featureLockController;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<MapModifierController> m_mapModController;
    Injected<MinableItemRenderData::Factory> m_minableItemRenderDataFactory;
    Injected<MineDomainController> m_mineDC;
    Injected<MineUpgradeableVectorRenderData::Factory> m_mineUpgradeableVectorRenderDataFactory;
    Injected<StatModifierDomainController> m_statModDC;
    Injected<ToastController> m_toastController;
    Injected<ViewProvider> m_viewProvider;

    Mine* m_mine = nullptr;    // none: the panel is closed
    ViewPtr<MineView> m_mineView;
    Done m_onViewActive, m_onShutdown;
    ItemSelected m_onItemSelected;
    bool m_openImmediate = false;

    HAS_FIELDS(MineController);
};
