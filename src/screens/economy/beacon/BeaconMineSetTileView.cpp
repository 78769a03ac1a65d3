/*
 * Fills one row of the beacon's list with three factors, a price and an upgrade button. The tile
 * remembers the set and the factors it last showed, and thereby tells a real rise from a row that
 * has been given another set.
 */
#include "screens/economy/beacon/BeaconMineSetTileView.h"

#include "core/IdleNotation.h"
#include "presentation/animation/Motion.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"

#include <utility>

FIELDS(BeaconMineSetTileView, Component, required(evenTileBg), required(titleLabel), required(mineRateLabel),
       required(shipSpeedLabel), required(loadCapacityLabel), required(upgradeButton), required(tokenIcon))

// What a token has just raised runs up to its new value, once the popup that asked what to raise is gone.
void BeaconMineSetTileView::ShowFactor(UILocalizedText& label, float before, float factor) {
    constexpr float kDelay = 0.2f;
    const auto show = [&label](float value) {
        // A factor of 1 changes nothing and is shown as a dash.
        label.SetText(value > 1 ? FloatExtensions::ToPercentage(value) : "-");
    };
    // Zero means there is no earlier value to count from.
    if (before == 0 || factor <= before) return show(factor);
    // From 1.5 to 2, half the way shows 1.75.
    const auto count = [=](float share) { show(before + (factor - before) * share); };
    motion::CountUp(label.GetObject(), count, kDelay);
    motion::Punch(label.GetObject(), kDelay);
}

void BeaconMineSetTileView::SetData(const BeaconMineSetRenderData& data,
                                    const std::function<void()>& onUpgrade) {
    evenTileBg->SetActive(data.setId % 2 == 1);
    titleLabel->SetText(data.mines);
    const std::array factors = {data.mineRate, data.shipSpeed, data.loadCapacity};
    const std::array labels = {mineRateLabel, shipSpeedLabel, loadCapacityLabel};
    // The exchange stores the new id and compares the old one in a single step.
    const bool isSame = std::exchange(m_setId, data.setId) == data.setId;
    for (size_t i = 0; i < labels.size(); ++i) ShowFactor(*labels[i], isSame ? m_factors[i] : 0, factors[i]);
    m_factors = factors;
    tokenIcon->SetActive(!data.isAtTop);
    upgradeButton->SetText(data.isAtTop ? "#UI_MAX" : data.upgradePrice);
    upgradeButton->SetInteractable(data.canUpgrade);
    upgradeButton->ResetListener(onUpgrade);
    // The same callback serves the inactive button, so that the controller can say why an upgrade
    // isn't possible.
    upgradeButton->ResetInactiveListener(onUpgrade);
}
