#pragma once

#include "presentation/widgets/TileRenderData.h"

#include <vector>

class Item;
class ItemCollection;

// A good with its amount, as lists of what has come show it.
struct ItemRenderData : TileRenderData {
    float quantity = 0;

    class Factory;
};

class ItemRenderData::Factory {
public:
    std::shared_ptr<ItemRenderData> Create(const Item& item) const;
    // The last kind first; what is owed stays away.
    std::vector<std::shared_ptr<ItemRenderData>> Create(const ItemCollection& items) const;
};
