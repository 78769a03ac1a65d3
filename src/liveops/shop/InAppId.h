#pragma once

#include "engine/base/Enum.h"

// What is sold for shells. Stored by name in saves.
ENUM(InAppId, Undefined, InAppId01, InAppId02, InAppId03, InAppId04, InAppId05, InAppId06, NoAds,
     NoAdsDiscount, TowerOffer, AltarOffer, ThroneOffer, TradeHallOffer, BarrackOffer, CauldronOffer,
     BoostersMineOffer, BoostersRefineryOffer, BoostersWorkshopOffer, BoostersProductionOffer,
     BoostersComboOffer, PiggyBank01, PiggyBank02, PiggyBank03, RedRockBooster, RedRockStarterPack,
     RedRockPack01, RedRockPack02, RedRockPack03, RedRockPack04, RedRockPack05, RedRockPass, Tower, Altar,
     Throne, TradeHall, Barracks, Cauldron, SeasonPass, MinerStatue, TowerOfferSale, AltarOfferSale,
     ThroneOfferSale, TradeHallOfferSale, BarrackOfferSale, CauldronOfferSale, MinerStatueOffer,
     MinerStatueOfferSale)
