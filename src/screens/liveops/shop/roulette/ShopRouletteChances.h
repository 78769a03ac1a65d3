#pragma once

#include "liveops/shop/ShopRouletteController.h"
#include "presentation/currency/UICurrencyItem.h"
#include "presentation/sound/AudioSystem.h"
#include "presentation/widgets/ScrollListProvider.h"

class BaseButton;

// What the strip holds and how often each comes: all of it, in the strip's order.
class ShopRouletteChances : public Component {
public:
    void Open(const ShopRouletteController::Prizes& prizes);
    void Close();

private:
    UICurrencyItemSecondLabel* m_chanceItem = nullptr;
    std::vector<BaseButton*> m_closeButtons;    // the ground around it, too
    ScrollListProvider<UICurrencyItemSecondLabel> m_items;
    Injected<AudioSystem> m_audioSystem;

    HAS_FIELDS(ShopRouletteChances);
};
