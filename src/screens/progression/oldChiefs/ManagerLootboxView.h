#pragma once

#include "screens/progression/chests/LootboxRenderData.h"
#include "screens/progression/oldChiefs/ManagerPopupView.h"

class LootboxShopItemTileView;

// The chests with a chief of the older kind in each.
class ManagerLootboxView : public ManagerPopupView {
public:
    void Initialize(const std::vector<LootboxRenderData::Factory::Data>& lootboxes);
    Event<int> onLootboxClicked;    // its id

protected:
    void OnRelease() override;

private:
    std::vector<LootboxShopItemTileView*> m_lootboxes;

    HAS_FIELDS(ManagerLootboxView);
};
