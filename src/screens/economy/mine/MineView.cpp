/*
 * Puts a mine's name, ores and three stat cards on the panel and reports upgrade clicks with the
 * stat they belong to. WidgetOf is the one place that ties a stat to its card, both for wiring the
 * buttons and for filling the cards.
 */
#include "screens/economy/mine/MineView.h"

#include "core/LocalizationManager.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "screens/economy/mine/MineUpgradeableVectorComponent.h"

FIELDS(MineOreRow, Component, required(m_icon), required(m_nameLabel), required(m_quantityLabel),
       required(m_yieldLabel), required(m_rateLabel))
FIELDS(MineView, HudView, required(m_nameLabel), required(m_oreRows), required(m_miningRateVector),
       required(m_shippingSpeedVector), required(m_loadCapacityVector))

void MineOreRow::SetData(const MinableItemRenderData& data) {
    m_icon->SetPicture(data.iconKey);
    m_nameLabel->SetText(m_localizationManager->Localize(data.nameKey));
    m_quantityLabel->SetText(BigAmount(data.quantity).ToIdleString());
    // The share becomes a percentage: 0.25 reads 25%.
    m_yieldLabel->SetText(FormatNumber(data.yield * 100, "0.") + "%");
    m_rateLabel->SetText(BigAmount(data.miningRate).ToIdleString2() + "/s");
}

void MineView::WireWidgets() {
    HudView::WireWidgets();
    for (const MineStat stat : {MineStat::MiningRate, MineStat::ShippingSpeed, MineStat::LoadCapacity}) {
        Button& button = WidgetOf(stat)->UpgradeButton();
        // The stat is captured by value, because the loop variable is gone by the time of a click.
        m_widgets.Listen(button.onClick, [this, stat] { onUpgradeClicked.Raise(stat); });
        // A click on an inactive button raises the same event, so the listener can answer it, for
        // example with a message.
        m_widgets.Listen(button.onInactiveClick, [this, stat] { onUpgradeClicked.Raise(stat); });
    }
}

MineUpgradeableVectorComponent* MineView::WidgetOf(MineStat stat) const {
    return stat == MineStat::MiningRate      ? m_miningRateVector
           : stat == MineStat::ShippingSpeed ? m_shippingSpeedVector
                                             : m_loadCapacityVector;
}

void MineView::SetName(int mineId) {
    m_nameLabel->SetText(m_localizationManager->LocalizeAndFormat("#MINE_INDEX", {mineId}));
}

void MineView::SetMiningData(const std::vector<MinableItemRenderData>& ores) {
    for (size_t i = 0; i < m_oreRows.size(); ++i) {
        // The rows are fixed: with five rows and three ores the last two are hidden, and an ore
        // beyond the last row is not shown.
        m_oreRows[i]->GetObject().SetActive(i < ores.size());
        if (i < ores.size()) m_oreRows[i]->SetData(ores[i]);
    }
}

void MineView::SetUpgradeData(MineStat stat, const MineUpgradeableVectorRenderData& data) {
    WidgetOf(stat)->SetData(data, stat == MineStat::MiningRate ? "{0}/s" : "{0}");
}
