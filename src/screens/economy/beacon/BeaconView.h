#pragma once

#include "presentation/HudView.h"
#include "presentation/widgets/ScrollListProvider.h"
#include "screens/economy/beacon/BeaconMineSetTileView.h"

// The sets of mines with what the beacon does for them, and where more tokens come from.
class BeaconView : public HudView {
public:
    int DefaultDepth() const override { return 100; }
    void SetData(BeaconRenderData data);
    Object& TokenCounter() const;
    const Object& NoAdsButton() const;

    Event<> resetClicked, noAdsClicked;
    Event<int> upgradeClicked;    // set id; also while it can't be paid

protected:
    void WireWidgets() override;
    void OnRelease() override;

private:
    BeaconRenderData m_renderData;
    ScrollListProvider<BeaconMineSetTileView> m_mineSetList;

    UILocalizedText* m_adTokensLabel = nullptr;
    BeaconMineSetTileView* m_mineSetTemplate = nullptr;
    Object* m_resetButtonContainer = nullptr;
    BaseButton* m_resetButton = nullptr;
    Object* m_noAdsContainer = nullptr;
    UILocalizedText* m_noAdsLabel = nullptr;
    BaseButton* m_noAdsButton = nullptr;

    HAS_FIELDS(BeaconView);
};
