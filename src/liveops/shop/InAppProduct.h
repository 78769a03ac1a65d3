#pragma once

#include "core/MapObjectID.h"
#include "liveops/shop/InAppId.h"

#include <optional>

// What the shop sells for shells, and what it grants once that is paid.
struct InAppProduct {
    enum class Grant { None, PremiumPack, Offer, PiggyBank, EventPass, SeasonPass };

    InAppId id;
    int shells = 0;    // its price; 0: nobody sells it
    Grant grant = Grant::None;
    const char* nameKey = "";                                // of what is neither gems nor a building
    std::optional<MapObjectType> building = std::nullopt;    // which it builds as well
    bool isOneTime = false;                                  // owned once; the others can be bought again

    constexpr explicit InAppProduct(InAppId id) : id(id) {}
    constexpr InAppProduct(InAppId id, int shells, Grant grant, const char* nameKey = "")
        : id(id), shells(shells), grant(grant), nameKey(nameKey) {}
    constexpr InAppProduct(InAppId id, int shells, Grant grant, MapObjectType building, bool isOneTime)
        : id(id), shells(shells), grant(grant), building(building), isOneTime(isOneTime) {}

    static const InAppProduct& Find(InAppId id);
    // The one that sells this building by itself, without the gems of an offer. Undefined: nobody does.
    static const InAppProduct& Selling(MapObjectType building);
};
