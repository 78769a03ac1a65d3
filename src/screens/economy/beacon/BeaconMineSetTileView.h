#pragma once

#include "engine/scene/Component.h"
#include "screens/economy/beacon/BeaconRenderData.h"

#include <functional>

class BaseButton;
class UILocalizedText;

// A row of the beacon.
class BeaconMineSetTileView : public Component {
public:
    void Initialize() {}    // by its list
    void Shutdown() {}
    void SetData(const BeaconMineSetRenderData& data, const std::function<void()>& onUpgrade);

private:
    Object* evenTileBg = nullptr;
    UILocalizedText* titleLabel = nullptr;
    UILocalizedText* mineRateLabel = nullptr;
    UILocalizedText* shipSpeedLabel = nullptr;
    UILocalizedText* loadCapacityLabel = nullptr;
    BaseButton* upgradeButton = nullptr;
    Object* tokenIcon = nullptr;

    HAS_FIELDS(BeaconMineSetTileView);
};
