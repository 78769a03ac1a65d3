#include "screens/economy/beacon/BeaconMineSetTileView.h"

#include "core/IdleNotation.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(BeaconMineSetTileView, Component, required(evenTileBg), required(titleLabel), required(mineRateLabel),
       required(shipSpeedLabel), required(loadCapacityLabel), required(upgradeButton), required(tokenIcon))

void BeaconMineSetTileView::SetData(const BeaconMineSetRenderData& data,
                                    const std::function<void()>& onUpgrade) {
    evenTileBg->SetActive(data.setId % 2 == 1);
    titleLabel->SetText(data.mines);
    for (const auto& [label, factor] :
         {std::pair(mineRateLabel, data.mineRate), std::pair(shipSpeedLabel, data.shipSpeed),
          std::pair(loadCapacityLabel, data.loadCapacity)})
        label->SetText(factor > 1 ? FloatExtensions::ToPercentage(factor) : "-");
    tokenIcon->SetActive(!data.isAtTop);
    upgradeButton->SetText(data.isAtTop ? "#UI_MAX" : data.upgradePrice);
    upgradeButton->SetInteractable(data.canUpgrade);
    upgradeButton->ResetListener(onUpgrade);
    upgradeButton->ResetInactiveListener(onUpgrade);
}
