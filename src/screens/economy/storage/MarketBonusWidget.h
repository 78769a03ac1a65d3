#pragma once

#include "engine/scene/Component.h"

class Image;
class UILocalizedText;

// What the market pays for a good today: up to three arrows up, or two down.
class MarketBonusWidget : public Component {
public:
    void Initialize(float marketBonus);    // factor of its price; 1: as always

private:
    std::vector<Image*> m_arrowsUp;       // 3
    std::vector<Object*> m_arrowsDown;    // 2
    UILocalizedText* m_bonusLabel = nullptr;
    Color ColorUp1{1, 1, 1, 1}, ColorUp2{1, 1, 1, 1};    // of good prices, and of great ones

    HAS_FIELDS(MarketBonusWidget);
};
