#pragma once

#include "core/MapObjectID.h"
#include "liveops/shop/InAppId.h"

#include <optional>

// What the shop grants for a product that has been paid.
struct InAppProduct {
    enum class Grant { None, PremiumPack, Offer, PiggyBank, EventPass, SeasonPass };

    InAppId id;
    Grant grant = Grant::None;
    std::optional<MapObjectType> building = std::nullopt;    // which it builds as well
    bool isOneTime = false;                                  // owned once; the others can be bought again

    static const InAppProduct& Find(InAppId id);
};
