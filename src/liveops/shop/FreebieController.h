#pragma once

#include "core/Currency.h"
#include "core/Timer.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <vector>

class Random;

// Small presents in the shop: a few gems, now and then a crystal or some lore. There are two of them; each
// one taken is replaced after ten minutes. A new start of the game brings both back.
class FreebieController {
public:
    int FreebieCount() const { return m_freebieCount; }
    bool FreebieFull() const { return m_freebieCount >= maxFreebie; }
    TimeSpan NextFreebieIn() const { return m_refill.TimeLeft(); }

    std::vector<Currency> ClaimFreebie();    // the caller puts it into the wallet. Empty if none is there.

    Event<> onFreebieCountIncreased;

    static constexpr int maxFreebie = 2, gemsMin = 1, gemsMax = 5;
    static constexpr double tokenChance = 0.1;    // of each kind

private:
    std::vector<Currency> GetFreebie();
    void AddFreebie();

    Injected<Random> m_random;
    int m_freebieCount = maxFreebie;
    Timer m_refill{[this] { AddFreebie(); }};    // runs as long as one is missing
};
