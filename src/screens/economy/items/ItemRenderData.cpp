/*
 * Copies icon and amount of each good into data for a tile.
 */
#include "screens/economy/items/ItemRenderData.h"

#include "data/ItemCollection.h"

#include <algorithm>

std::shared_ptr<ItemRenderData> ItemRenderData::Factory::Create(const Item& item) const {
    auto data = std::make_shared<ItemRenderData>();
    data->imageKey = item.IconKey();
    data->quantity = item.quantity;
    return data;
}

std::vector<std::shared_ptr<ItemRenderData>> ItemRenderData::Factory::Create(
    const ItemCollection& items) const {
    std::vector<std::shared_ptr<ItemRenderData>> tiles;
    for (const Item& item : items)
        if (item.quantity >= 0) tiles.push_back(Create(item));
    // Amounts of A 5, B -2 and C 0 give C, A: zero stays, less than zero does not.
    std::ranges::reverse(tiles);
    return tiles;
}
