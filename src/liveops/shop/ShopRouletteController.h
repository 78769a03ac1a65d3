#pragma once

#include "core/CooldownController.h"
#include "core/Currency.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <memory>
#include <utility>
#include <vector>

class InventoryDomainController;
class Random;
class ValorGeneratorDomainController;

// The roulette of the shop: its prizes, and when the next spin is free. A free spin comes every 6 hours, one
// for an ad every hour, and gems always pay for more.
class ShopRouletteController {
public:
    using Prizes = std::vector<std::pair<Currency, float>>;    // with their weights, as the strip shows them

    static const Prizes& RouletteContent();
    static constexpr int spinGemsPrice = 25;
    static constexpr int chanceToWinGemsAmount = 200;    // the best prize

    bool IsFreeSpinClaimed() const { return m_freeCooldown != nullptr; }
    bool IsAdSpinOnCooldown() const { return m_adSpinCooldown != nullptr; }
    bool AdSpinAvailable() const { return m_adSpinAvailable; }          // an ad has paid for one
    DateTime FreeResetTime() const { return EndOf(m_freeCooldown); }    // UTC; now if it can be spun
    DateTime AdResetTime() const { return EndOf(m_adSpinCooldown); }
    TimeSpan FreeSpinResetIn() const { return LeftOf(m_freeCooldown); }
    TimeSpan AdSpinResetIn() const { return LeftOf(m_adSpinCooldown); }

    // The spin has begun.
    void FreeSpinClaimed();
    void AdWatched() { m_adSpinAvailable = true; }
    void AdsSpinClaimed();
    void PayedSpinClaimed() { onRouletteSpinned.Raise(); }    // the caller has taken the price

    // Draws a prize and pays it at once; the strip comes to rest on it afterwards.
    struct Win {
        int place = 0;     // among the prizes
        Currency prize;    // as paid: valor in place of minutes of it
    };
    Win DrawAndPay();

    // In place of a wait that runs already.
    void CreateFreeSpinCooldown(float seconds);
    void CreateAdSpinCooldown(float seconds);
    void Reset();    // both spins are there at once; silent

    Event<> onAdSpinAvailable;
    Event<> onFreeSpinAvailable;
    Event<> onRouletteSpinned;

private:
    void Start(std::shared_ptr<Cooldown>& cooldown, float seconds, Event<>& onAvailable);
    DateTime EndOf(const std::shared_ptr<Cooldown>& cooldown) const;
    TimeSpan LeftOf(const std::shared_ptr<Cooldown>& cooldown) const;

    Injected<CooldownController> m_cooldownController;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<ValorGeneratorDomainController> m_valorGeneratorDC;
    Injected<Random> m_random;
    bool m_adSpinAvailable = false;    // lost when the game closes
    Subscriptions m_subscriptions;
    std::shared_ptr<Cooldown> m_freeCooldown, m_adSpinCooldown;    // while the player has to wait
};
