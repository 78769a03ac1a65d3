/*
 * Makes the data from which a chest's tile is painted. GetClaimMode settles how the chest can be
 * had, and Create goes by that for the countdown and for the chance of a further rare card. The
 * result is a picture of this moment, except for freeResetInFunc, which asks for the time left at
 * each call.
 */
#include "screens/progression/chests/LootboxRenderData.h"

#include "core/NumberFormatUtil.h"
#include "progression/chests/LootboxDomainController.h"
#include "services/ads/AdDomainController.h"

using Data = LootboxRenderData;

// The order decides: the ad chest has its turn only when the free one is taken. With both there
// the mode is FREE. With the free one gone, an owner of no-ads gets NOADSFREE, others ADFREE.
Data::LootboxClaimMode Data::Factory::GetClaimMode(const Lootbox& lootbox) const {
    using enum LootboxClaimMode;
    if (!lootbox.availableForFree) return PURCHASABLE;
    if (m_lootboxDC->FreeChestAvailable()) return FREE;
    if (m_lootboxDC->AdChestAvailable()) return m_adDC->NoAdsEnabled() ? NOADSFREE : ADFREE;
    return FREECOOLDOWN;
}

Data::Factory::Data Data::Factory::Create(const Lootbox& lootbox) const {
    const auto data = std::make_shared<LootboxRenderData>();
    data->imageKey = lootbox.imageName;
    data->index = lootbox.id;
    data->claimMode = GetClaimMode(lootbox);
    // Left empty in the other modes, by which the tile knows to hide its timer. It holds plain
    // pointers to the two services rather than the factory, so it may outlive the factory but not
    // them.
    if (data->claimMode == LootboxClaimMode::FREECOOLDOWN)
        data->freeResetInFunc = [chests = m_lootboxDC.get(), format = m_numberFormatUtil.get()] {
            return format->Format(chests->FreeChestResetIn());
        };
    data->nameKey = lootbox.nameKey;
    data->price = lootbox.price.quantity.ToIdleString();
    data->commonCount = lootbox.common.totalCount;
    data->rareCount = lootbox.rare.totalCount;
    data->additionalCommonProbability = lootbox.common.additionalProbability;
    const bool isFree = data->claimMode == LootboxClaimMode::FREE;
    // While the chest is free, this one chance is that of FreeLootbox. The other numbers stay
    // those of the chest passed in.
    data->additionalRareProbability =
        (isFree ? m_lootboxDC->FreeLootbox() : lootbox).rare.additionalProbability;
    data->valorTokensCount = lootbox.valorPerMin;
    data->adAvailable = m_adDC->IsAdAvailable();
    return data;
}

// Whatever isn't set here keeps its default, such as 0 cards and an empty nameKey.
Data::Factory::Data Data::Factory::Create(const LootboxBasic& lootbox) const {
    const auto data = std::make_shared<LootboxRenderData>();
    data->index = lootbox.id;
    data->claimMode = LootboxClaimMode::PURCHASABLE;
    data->price = lootbox.price.quantity.ToIdleString();
    return data;
}
