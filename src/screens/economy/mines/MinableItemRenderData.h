#pragma once

#include "data/ItemCollection.h"
#include "presentation/widgets/TileRenderData.h"

#include <vector>

class MapModifierController;
class Mine;
class MineDomainController;

// One ore of a mine, as its panel lists it.
struct MinableItemRenderData : TileRenderData {
    std::string labelString;    // key
    float yield = 0;            // share of what is dug, 0 to 1
    float miningRate = 0;       // a second
    bool showMiningRate = false;
    bool isPilingUp = false;                            // more is dug than the porter carries
    bool isOreStockIncrease = false;                    // more is dug than the porter takes away
    std::function<std::string()> quantityStringFunc;    // what waits at the mine now

    class Factory;
};

class MinableItemRenderData::Factory {
public:
    std::vector<std::shared_ptr<MinableItemRenderData>> Create(const Mine& mine) const;

private:
    Injected<ItemCollection::Factory> m_itemCollectionFactory;
    Injected<MapModifierController> m_mapModController;
    Injected<MineDomainController> m_mineDC;
};
