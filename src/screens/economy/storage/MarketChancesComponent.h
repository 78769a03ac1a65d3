#pragma once

#include "engine/base/OrderedMap.h"
#include "engine/scene/Component.h"

class UILocalizedText;

// How likely the next market is to bring each price.
class MarketChancesComponent : public Component {
public:
    void Initialize(const OrderedMap<float, float>& chances);    // of each factor, 0 to 1

private:
    std::vector<Object*> m_containers;    // a row each, 7
    std::vector<UILocalizedText*> m_labels;

    HAS_FIELDS(MarketChancesComponent);
};
