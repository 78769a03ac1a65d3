#pragma once

#include "core/CampaignType.h"
#include "core/Currency.h"
#include "data/Reward.h"
#include "engine/base/Services.h"
#include "progression/chests/Lootbox.h"

#include <optional>
#include <vector>

class CampaignDomainController;
class GameConstants;
class GameState;
class LootboxDomainController;
class MainCampWallet;
class OffersDomainController;
class ValorGeneratorDomainController;

// Pays what an event owes. All of it belongs to the main camp, also while the player is still at the event:
// then it goes to what is saved of that camp. Paying and remembering that it was paid are one step, so
// wherever the game ends, nothing is paid twice and nothing is lost.
class EventRewards {
public:
    enum class Track { Free, Pass };
    struct Payment {
        std::vector<Currency> currencies;             // in the wallet already
        std::vector<LootboxUnboxedContent> chests;    // for the main campaign: the caller grants them now
    };

    // One milestone. None if it isn't reached, was paid, pays nothing, or if the pass is missing.
    std::optional<Payment> Claim(CampaignType event, Track track, int tier);

    // Everything that an event still owes once it is over, also for the player's rank. With that, nothing is
    // left of the event. Only in the main camp: elsewhere none, and nothing changes.
    std::optional<Payment> ClaimEverything(CampaignType event);

private:
    void PayRank(CampaignType event, Payment& payment);
    void Pay(const Reward& reward, Payment& payment);
    void PayCurrency(CurrencyType type, const BigAmount& quantity, Payment& payment);
    void PayChests(std::vector<int> chestIds, Payment& payment);

    Injected<CampaignDomainController> m_campaignDC;
    Injected<GameConstants> m_gameConstants;
    Injected<GameState> m_gameState;
    Injected<LootboxDomainController> m_lootboxDC;
    Injected<MainCampWallet> m_mainCampWallet;
    Injected<OffersDomainController> m_offersDC;
    Injected<ValorGeneratorDomainController> m_valorGeneratorDC;
};
