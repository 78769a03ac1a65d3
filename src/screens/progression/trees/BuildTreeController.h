#pragma once

#include "data/Item.h"
#include "presentation/ViewOwner.h"
#include "progression/trees/BuildTreeDomainController.h"
#include "screens/progression/trees/BuildTreePanelView.h"
#include "screens/progression/trees/SkillTreeController.h"

class CampaignDomainController;
class FeatureLockController;
class ICustomPicker;
class MineDomainController;
class MineModifierMapMod;
class PrestigeRewardCalculator;
class RoomDomainController;
struct HomeContext;

// The panel of the Bonfire: the plans that build the camp and open its mines.
class BuildTreeController : public PanelOwner<BuildTreePanelView, SkillTreeController> {
public:
    void Initialize(HomeContext& homeContext, Done onViewActive, Done onShutdown);

protected:
    TreeDomainController& Tree() const override { return *m_buildTreeDC; }
    void UpdateAdditionalViewData() override;
    bool PickTarget(Skill& skill) override;

private:
    void ShowData(BuildTreePanelView& view) override;
    void ShowNewData(BuildTreePanelView&) override {}    // it is up to date, and its choice stays
    void HandlePrestigeClicked();
    std::vector<std::shared_ptr<ICustomPicker>> PickersFor(const MineModifierMapMod& modifier) const;
    bool FirstPrestige() const;    // there is nothing yet to show for a sold camp
    bool PrestigeUnlocked() const;

    Injected<BuildTreeDomainController> m_buildTreeDC;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<FeatureLockController> m_featureLockController;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<Item::Info> m_itemInfo;
    Injected<MineDomainController> m_mineDC;
    Injected<PrestigeRewardCalculator> m_prestigeController;
    Injected<RoomDomainController> m_roomDC;

    HomeContext* m_homeContext = nullptr;

    HAS_FIELDS(BuildTreeController);
};
