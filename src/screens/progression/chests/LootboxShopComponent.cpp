/*
 * Spreads the chests over three fixed tiles and turns the taps on them into the component's two
 * events.
 */
#include "screens/progression/chests/LootboxShopComponent.h"

#include "screens/progression/chests/LootboxRenderData.h"
#include "screens/progression/chests/LootboxShopItemTileView.h"

#include <algorithm>

FIELDS(LootboxShopComponent, Component, required(m_lootbox0), required(m_lootbox1), required(m_lootbox2))

void LootboxShopComponent::Initialize(const Lootboxes& lootboxes, ResourceLoader& loader) {
    const auto tiles = Tiles();
    // The shorter side sets the end: two chests leave the third tile untouched, and a fourth chest
    // isn't shown.
    for (size_t i = 0; i < std::min(tiles.size(), lootboxes.size()); ++i) {
        // Caught as a plain reference, since the callback lies in this very object: a shared_ptr
        // to it in there would keep it alive for good.
        LootboxRenderData& lootbox = *lootboxes[i];
        lootbox.onClicked = [this, &lootbox] { onLootboxClicked.Raise(lootbox); };
        lootbox.onInactiveClicked = [this, &lootbox] { onLootboxInactiveClicked.Raise(lootbox); };
        tiles[i]->InitWidgets(lootboxes[i], loader);
    }
}

void LootboxShopComponent::Release() {
    for (LootboxShopItemTileView* tile : Tiles()) tile->Shutdown();
}
