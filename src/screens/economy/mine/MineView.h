#pragma once

#include "presentation/HudView.h"
#include "screens/economy/mine/MineRenderData.h"

class Button;
class Image;
class Label;
class LocalizationManager;
class MineUpgradeableVectorComponent;

// One ore of the mine: how much is in stock, what share of the digging it has, how fast it comes.
class MineOreRow : public Component {
public:
    void SetData(const MinableItemRenderData& data);

private:
    Image* m_icon = nullptr;
    Label* m_nameLabel = nullptr;
    Label* m_quantityLabel = nullptr;
    Label* m_yieldLabel = nullptr;
    Label* m_rateLabel = nullptr;
    Injected<LocalizationManager> m_localizationManager;

    HAS_FIELDS(MineOreRow);
};

// The panel of one built mine: its ores above, its three upgrades below.
class MineView : public HudView {
public:
    int DefaultDepth() const override { return 100; }

    void SetName(int mineId);
    void SetMiningData(const std::vector<MinableItemRenderData>& ores);
    void SetUpgradeData(MineStat stat, const MineUpgradeableVectorRenderData& data);

    Event<MineStat> onUpgradeClicked;

protected:
    void WireWidgets() override;

private:
    MineUpgradeableVectorComponent* WidgetOf(MineStat stat) const;

    Label* m_nameLabel = nullptr;
    std::vector<MineOreRow*> m_oreRows;    // as many as a mine can have ores
    MineUpgradeableVectorComponent* m_miningRateVector = nullptr;
    MineUpgradeableVectorComponent* m_shippingSpeedVector = nullptr;
    MineUpgradeableVectorComponent* m_loadCapacityVector = nullptr;

    Injected<LocalizationManager> m_localizationManager;

    HAS_FIELDS(MineView);
};
