#pragma once

#include "core/BigAmount.h"
#include "engine/base/Enum.h"

// Stored by name in data and saves. Boosters and tokens are held like coins.
ENUM(CurrencyType, Undefined, Coins, Premium, Prestige, AdToken, ValorToken, ValorPerMinutes, OrcBooster,
     TimeBooster, RefineryBooster, ProductionBooster, CoinsBooster, VictoryPoint, SpinToken, ScienceToken,
     PerkToken, SkillToken, SeasonPassToken)

// An amount of one currency: a price, a reward, an entry of a wallet.
struct Currency {
    CurrencyType type = CurrencyType::Undefined;
    BigAmount quantity;

    bool operator==(const Currency&) const = default;
};
