#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Services.h"
#include "presentation/widgets/TileRenderData.h"

#include <functional>
#include <memory>

class AdDomainController;
class LootboxDomainController;
class NumberFormatUtil;
struct Lootbox;
struct LootboxBasic;

// A chest that is for sale, and the one way in which it can be had now. Its picture is the tile's, its id the
// tile's index.
struct LootboxRenderData : TileRenderData {
    NESTED_ENUM(LootboxClaimMode, FREE, ADFREE, NOADSFREE, FREECOOLDOWN, PURCHASABLE)

    LootboxClaimMode claimMode = LootboxClaimMode::FREE;
    std::function<std::string()> freeResetInFunc;    // while it is taken: the time until it comes back
    std::string nameKey;
    std::string price;
    int commonCount = 0, rareCount = 0;                                      // cards
    float additionalCommonProbability = 0, additionalRareProbability = 0;    // of one more
    int valorTokensCount = 0;                                                // minutes of valor
    bool adAvailable = false;

    class Factory;
};

class LootboxRenderData::Factory {
public:
    using Data = std::shared_ptr<LootboxRenderData>;
    Data Create(const Lootbox& lootbox) const;
    Data Create(const LootboxBasic& lootbox) const;    // of the old kind, which has no more than a price

private:
    LootboxClaimMode GetClaimMode(const Lootbox& lootbox) const;

    Injected<AdDomainController> m_adDC;
    Injected<LootboxDomainController> m_lootboxDC;
    Injected<NumberFormatUtil> m_numberFormatUtil;
};
