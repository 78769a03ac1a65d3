/*
 * Keeps the packs and the tiles that show them, so that a second Show renews the existing tiles
 * instead of building new ones.
 */
#include "screens/liveops/shop/PremiumCurrencyShopList.h"

void PremiumCurrencyShopList::Show(PremiumCurrencyShopItemTileView& itemTemplate, Items items,
                                   ResourceLoader& loader, const Tapped& onTapped) {
    // Must be a member: the callback below reads it again on each Reinitialize, long after this
    // call.
    m_items = std::move(items);
    // The handler lives inside the item it refers to, so a plain reference is enough; a shared
    // pointer would keep the item alive for ever.
    for (const auto& item : m_items) item->onClicked = [onTapped, &pack = *item] { onTapped(pack); };
    // The tiles stay while their packs change, or the list around them would lose its place.
    if (m_hardCurrencyScrollList.IsInitialized()) return m_hardCurrencyScrollList.Reinitialize();
    m_hardCurrencyScrollList.Initialize(&itemTemplate, static_cast<int>(m_items.size()),
                                        [this, &loader](PremiumCurrencyShopItemTileView& tile, int index) {
                                            tile.InitWidgets(m_items[index], loader);
                                            // The glow goes to the last pack, so the packs must
                                            // come with the largest at the end.
                                            tile.SetGlowActive(index + 1 == static_cast<int>(m_items.size()));
                                        });
}
