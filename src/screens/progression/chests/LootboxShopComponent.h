#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "presentation/resources/ResourceLoader.h"

#include <array>
#include <memory>
#include <vector>

class LootboxShopItemTileView;
struct LootboxRenderData;

// The three chests that are for sale, side by side: in their own popup and in the shop.
class LootboxShopComponent : public Component {
public:
    using Lootboxes = std::vector<std::shared_ptr<LootboxRenderData>>;
    void Initialize(const Lootboxes& lootboxes, ResourceLoader& loader);    // those that aren't hidden
    void Release();

    Event<const LootboxRenderData&> onLootboxClicked;
    Event<const LootboxRenderData&> onLootboxInactiveClicked;    // it waits for an ad that isn't ready

private:
    std::array<LootboxShopItemTileView*, 3> Tiles() const { return {m_lootbox0, m_lootbox1, m_lootbox2}; }

    LootboxShopItemTileView* m_lootbox0 = nullptr;
    LootboxShopItemTileView* m_lootbox1 = nullptr;
    LootboxShopItemTileView* m_lootbox2 = nullptr;

    HAS_FIELDS(LootboxShopComponent);
};
