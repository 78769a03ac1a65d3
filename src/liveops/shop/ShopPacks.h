#pragma once

#include "core/Currency.h"
#include "engine/base/Enum.h"
#include "liveops/shop/InAppId.h"

#include <string>

// Gems for shells.
template <class T>
struct ShopItem {
    std::string imageKey;
    int quantity = 0;
    int bonus = 0;    // on top, the first time this product is bought
    T inAppId{};
};

// A currency for gems, or for the tokens of a season.
struct CurrencyPack {
    // A label; the count holds it already.
    NESTED_ENUM(BonusSize, NONE, FIVE_PERCENT, TEN_PERCENT, FIFTEEN_PERCENT, TWENTY_PERCENT)
    static constexpr int unlimited = 9999;

    CurrencyType type = CurrencyType::Undefined;
    int packId = 0;    // unique among the packs of its currency
    BigAmount count;
    int price = 0;
    BonusSize bonus = BonusSize::NONE;
    int purchasesLeft = unlimited;
};
