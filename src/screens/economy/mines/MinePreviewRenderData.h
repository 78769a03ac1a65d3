#pragma once

#include "data/ItemCollection.h"
#include "engine/base/Services.h"

#include <functional>

class MineDomainController;

// One of the mines that have a certain ore.
struct MinePreviewRenderData {
    bool unlocked = false;
    int mineId = 0;
    float income = 0;    // of the ore, a second
    std::function<void(int mineId)> onClick;

    class Factory;
};

class MinePreviewRenderData::Factory {
public:
    MinePreviewRenderData Create(int mineId, ItemType ore) const;

private:
    Injected<ItemCollection::Factory> m_itemCollectionFactory;
    Injected<MineDomainController> m_mineDC;
};
