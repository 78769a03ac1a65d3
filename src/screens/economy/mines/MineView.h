#pragma once

#include "core/ManagerKinds.h"
#include "core/MineStat.h"
#include "presentation/HudView.h"
#include "presentation/widgets/ScrollListProvider.h"
#include "screens/economy/mines/MinableItemTileView.h"

class Manager20TileView;
class MineUpgradeableVectorComponent;
class UITimer;
struct BoosterWidgetRenderData;
struct Manager20RenderData;
struct MinableItemRenderData;
struct MineUpgradeableVectorRenderData;

// The panel of one built mine: its ores above, its three upgrades below. Who holds an upgrade's button buys
// again and again, faster and faster.
class MineView : public HudView {
public:
    int DefaultDepth() const override { return 100; }

    void SetName(int mineId);
    void SetModified(bool isModified);    // by a skill
    void SetMiningData(const std::vector<std::shared_ptr<MinableItemRenderData>>& ores);
    void SetUpgradeData(MineStat stat, const MineUpgradeableVectorRenderData& data);
    void ShowUpgraded(MineStat stat);                                             // its data is there
    void SetCargoRateUpgradeData(const MineUpgradeableVectorRenderData& data);    // in the place of the load
    void SetCargoRateMode(bool isOn);                                             // without a porter speed
    // The chief who betters MineSpeed or MineCargo here. Without one the place says where he may come from:
    // the one to come knows from which chapter on chests hold him.
    void SetManager(ManagerStat stat, const std::shared_ptr<Manager20RenderData>& chief,
                    const std::shared_ptr<Manager20RenderData>& toCome);
    void SetUpgradesEnabled(bool isEnabled);
    void SetItemSelectionMode(bool isOn);           // a tap chooses an ore
    void SetBoostersAvailable(bool isAvailable);    // before them their place is locked
    void SetBoostData(const BoosterWidgetRenderData& data);
    void SetCurrencyGeneration(const BigAmount& perSecond);
    void HideCurrencyGeneration();

    Event<MineStat> onUpgradeClicked;
    Event<> onStartBoostClicked;
    Event<int> onMinableItemClicked;    // its index

protected:
    void WireWidgets() override;
    void OnRelease() override;

private:
    std::vector<MineUpgradeableVectorComponent*> Vectors() const;
    MineUpgradeableVectorComponent* VectorOf(MineStat stat) const;
    void OnUpgradeClick(MineStat stat, bool isHeard = true);
    void HandleUpgradeLongTap(MineStat stat, bool isHeld);

    UILocalizedText* m_nameLabel = nullptr;
    Object* m_modifiedPlate = nullptr;
    MinableItemTileView* m_mineResourcelistItem = nullptr;
    Object* m_placeholderListItem = nullptr;    // "no third ore here"
    MineUpgradeableVectorComponent* m_miningRateVector = nullptr;
    MineUpgradeableVectorComponent* m_shippingSpeedVector = nullptr;
    MineUpgradeableVectorComponent* m_loadCapacityVector = nullptr;
    Object* m_vectorPlaceholder = nullptr;

    Object* m_noMineRateManager = nullptr;
    Manager20TileView* m_mineRateManager = nullptr;
    Object* m_noCargoManager = nullptr;
    Manager20TileView* m_cargoManager = nullptr;

    Object* m_orcBoostContainer = nullptr;
    Object* m_orcBoostNoContainerLine = nullptr;    // in its place
    Object* m_boosterGlow = nullptr;
    Object* m_orcBoostCountPlate = nullptr;    // boosters held, while none runs
    UILocalizedText* m_orcBoostCountLabel = nullptr;
    BaseButton* m_startOrcBoostButton = nullptr;
    Object* m_outOfBoostersPlate = nullptr;
    BaseButton* m_getMoreBoostButton = nullptr;
    Object* m_orcBoostActiveContainer = nullptr;
    UILocalizedText* m_orcBoostActiveLabel = nullptr;
    UITimer* m_orcBoostTimer = nullptr;

    Object* m_currencyGenerationBlock = nullptr;
    UILocalizedText* m_currencyGenerationRateLabel = nullptr;

    ScrollListProvider<MinableItemTileView> m_mineResourcesScrollList;
    bool m_upgradesEnabled = true;
    RoutineHandle m_repeat;

    HAS_FIELDS(MineView);
};
