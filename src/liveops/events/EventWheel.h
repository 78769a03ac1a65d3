#pragma once

#include "core/Currency.h"
#include "data/Item.h"
#include "data/Reward.h"
#include "engine/base/Services.h"

#include <optional>
#include <vector>

class CampaignDomainController;
class GameConstants;
class InventoryDomainController;
class MineDomainController;
class Random;

// The wheel of fortune of event campaigns. Spin tokens pay for it, and a higher bet multiplies price and
// prize. What it wins is in the wallet before the wheel has turned: the screen shows what has happened
// already.
class EventWheel {
public:
    struct Sector {
        RewardPtr prize;
        float weight = 0;    // the chance in percent
    };
    struct Win {
        int sector = 0;
        Currency prize;
        std::optional<Currency> bonus;    // science, while the spin bonus runs
    };

    static const std::vector<Sector>& Sectors();    // in the order of the wheel
    int Price(int bet) const;                       // spin tokens
    std::optional<Win> Spin(int bet);               // none, and nothing has changed, without the tokens

private:
    Currency Resolve(const Reward& prize) const;

    Injected<CampaignDomainController> m_campaign;
    Injected<InventoryDomainController> m_inventory;
    Injected<MineDomainController> m_mines;
    Injected<Item::Info> m_itemInfo;
    Injected<GameConstants> m_gameConstants;
    Injected<Random> m_random;
};
