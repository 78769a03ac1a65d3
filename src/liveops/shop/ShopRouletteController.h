#pragma once

#include "core/Currency.h"
#include "core/Timer.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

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
    static constexpr float freeSpinSeconds = 21600, adSpinSeconds = 3600;    // from one to the next
    static constexpr int spinGemsPrice = 25;
    static constexpr int chanceToWinGemsAmount = 200;    // the best prize

    bool IsFreeSpinClaimed() const { return m_freeSpin.IsRunning(); }
    bool IsAdSpinOnCooldown() const { return m_adSpin.IsRunning(); }
    bool AdSpinAvailable() const { return m_adSpinAvailable; }    // an ad has paid for one
    TimeSpan FreeSpinResetIn() const { return m_freeSpin.TimeLeft(); }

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

    void Reset();    // both spins are there at once; silent

    Timer& FreeSpin() { return m_freeSpin; }    // for saved games: they run while the player has to wait
    Timer& AdSpin() { return m_adSpin; }

    Event<> onAdSpinAvailable;
    Event<> onFreeSpinAvailable;
    Event<> onRouletteSpinned;

private:
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<ValorGeneratorDomainController> m_valorGeneratorDC;
    Injected<Random> m_random;
    bool m_adSpinAvailable = false;    // lost when the game closes
    Timer m_freeSpin{[this] { onFreeSpinAvailable.Raise(); }};
    Timer m_adSpin{[this] { onAdSpinAvailable.Raise(); }};
};
