/*
 * Takes the bet in spin tokens, draws a sector by weight and puts its prize into the inventory.
 * Spin checks all that can refuse it before it takes the tokens, so an empty answer leaves
 * everything as it was. Resolve turns the reward of the sector into an amount of currency at the
 * present income, and the bet multiplies that afterwards.
 */
#include "liveops/events/EventWheel.h"

#include "core/GameConstants.h"
#include "core/Random.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "liveops/events/CustomCampaignController.h"

#include <memory>

const std::vector<EventWheel::Sector>& EventWheel::Sectors() {
    const auto valor = [](int seconds) { return std::make_shared<ValorPerSeconds>(seconds); };
    const auto coins = [](int seconds) { return std::make_shared<CoinsPerSeconds>(seconds); };
    const auto spins = [](int count) {
        return std::make_shared<CurrencyReward>(CurrencyType::SpinToken, count);
    };
    const auto science = [](int count) {
        return std::make_shared<CurrencyReward>(CurrencyType::ScienceToken, count);
    };
    // The weights add up to 100, which is what makes each a percentage: raise one and others have
    // to give way. Valor and coins are given in seconds of income, spins and science as plain
    // amounts.
    static const std::vector<Sector> kSectors = {
        {valor(600), 11}, {spins(100), 0.15f}, {coins(600), 11}, {valor(3600), 11},
        {science(2), 11}, {coins(120), 9.2f},  {valor(600), 11}, {science(6), 2},
        {coins(600), 11}, {spins(20), 0.65f},  {science(2), 11}, {coins(3600), 11},
    };
    return kSectors;
}

int EventWheel::Price(int bet) const { return bet * m_gameConstants->EventsSingleSpinCost; }

std::optional<EventWheel::Win> EventWheel::Spin(int bet) {
    CustomCampaignController* event = m_campaign->CurrentCampaign().CustomCampaign();
    if (!event || bet <= 0 || !m_inventory->Has(CurrencyType::SpinToken, Price(bet))) return {};

    m_inventory->RemoveCurrency(CurrencyType::SpinToken, Price(bet), CurrencySpendReason::Undefined);
    std::vector<float> weights;
    for (const Sector& sector : Sectors()) weights.push_back(sector.weight);
    // The index is drawn from the weights and then used on the sectors, so both must keep the same
    // order.
    const int sector = m_random->TakeWeightedRandomIndex(weights);
    Win win{sector, Resolve(*Sectors()[sector].prize), {}};
    // 600 seconds at an income of 2 and a bet of 3 give 1200, then 3600. The spin bonus below
    // isn't multiplied.
    win.prize.quantity = win.prize.quantity * bet;
    m_inventory->AddCurrency(win.prize);
    if (event->SpinBonus().BonusReady()) {
        win.bonus = event->SpinBonus().ClaimBonus();
        m_inventory->AddCurrency(*win.bonus);
    }
    event->NotifyRouletteSpinned(bet);
    return win;
}

// Seconds of income are worth what the camp earns now, and at least one a second.
Currency EventWheel::Resolve(const Reward& prize) const {
    if (const auto* currency = dynamic_cast<const CurrencyReward*>(&prize))
        return {currency->type, currency->quantity};
    if (dynamic_cast<const ValorPerSeconds*>(&prize)) {
        // Spin has already made sure that there is a custom campaign.
        const BigAmount rate = m_campaign->CurrentCampaign().CustomCampaign()->GetValorGenerationRate();
        return {CurrencyType::ValorToken, prize.quantity * BigAmount::Max(rate, 1)};
    }
    // Whatever is left counts as coins, so a new kind of reward needs its own branch above.
    const BigAmount rate = m_itemInfo->GetItemCollectionValue(m_mines->GetItemAcquisitionRatesPerSecond());
    return {CurrencyType::Coins, prize.quantity * BigAmount::Max(rate, 1)};
}
