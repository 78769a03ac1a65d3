/*
 * Puts a set of mines on three cards, one for each stat, and raises mineStatClicked with the stat
 * of the card that was clicked. It keeps no data: SetData writes straight to the labels.
 */
#include "screens/economy/beacon/MineStatSelectionView.h"

#include "core/IdleNotation.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(MineStatSelectionView, PopupView, required(m_titleLabel), required(m_miningRateDeltaLabel),
       required(m_shippingSpeedDeltaLabel), required(m_loadCapacityDeltaLabel), required(m_miningRateButton),
       required(m_shippingSpeedButton), required(m_loadCapacityButton))

void MineStatSelectionView::WireWidgets() {
    PopupView::WireWidgets();
    // Each button is paired with its stat here and each label in SetData; both tables must agree,
    // or a card would promise one stat and raise another.
    for (const auto& [button, stat] : {std::pair(m_miningRateButton, MineStat::MiningRate),
                                       std::pair(m_shippingSpeedButton, MineStat::ShippingSpeed),
                                       std::pair(m_loadCapacityButton, MineStat::LoadCapacity)})
        ReSetButtonCallback(button, [this, stat = stat] { mineStatClicked.Raise(stat); });
}

void MineStatSelectionView::SetData(std::pair<int, int> mines, const MineSetStatModData& set) {
    m_titleLabel->SetKey("#MINE_INDEX_RANGE", {mines.first, mines.second});
    // The figure is the gain that the set reports for the stat, not its present total, hence the
    // plus sign.
    for (const auto& [label, stat] : {std::pair(m_miningRateDeltaLabel, MineStat::MiningRate),
                                      std::pair(m_shippingSpeedDeltaLabel, MineStat::ShippingSpeed),
                                      std::pair(m_loadCapacityDeltaLabel, MineStat::LoadCapacity)})
        label->SetText("+" + FloatExtensions::ToPercentage(set.GetStatMultiplierDelta(stat)));
}
