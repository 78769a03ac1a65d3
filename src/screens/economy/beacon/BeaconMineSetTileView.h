/*
 * Declares the row's widgets along with the little memory it needs to animate a rise.
 */
#pragma once

#include "engine/scene/Component.h"
#include "screens/economy/beacon/BeaconRenderData.h"

#include <array>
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
    // Counts up only if before is nonzero and factor is larger; otherwise the value is set at
    // once.
    static void ShowFactor(UILocalizedText& label, float before, float factor);

    Object* evenTileBg = nullptr;
    UILocalizedText* titleLabel = nullptr;
    UILocalizedText* mineRateLabel = nullptr;
    UILocalizedText* shipSpeedLabel = nullptr;
    UILocalizedText* loadCapacityLabel = nullptr;
    BaseButton* upgradeButton = nullptr;
    Object* tokenIcon = nullptr;

    int m_setId = -1;
    // Starts at zeros, which ShowFactor takes as nothing shown yet.
    std::array<float, 3> m_factors{};    // as shown last

    HAS_FIELDS(BeaconMineSetTileView);
};
