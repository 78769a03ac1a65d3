#pragma once

#include "liveops/shop/TimedCounter.h"

// Presents of spin tokens: five a day for nothing and five for an ad, ten minutes apart. The screens put the
// tokens into the wallet.
class ShopSpinTokensController {
public:
    static constexpr int maxClaims = 5;    // of each kind, between two midnights
    static constexpr int tokensPerClaim = 10;

    ShopSpinTokensController();

    TimedCounter& Free() { return m_freeSpinTokensTimedCounter; }
    TimedCounter& ForAd() { return m_adSpinTokensTimedCounter; }
    const TimedCounter& Free() const { return m_freeSpinTokensTimedCounter; }
    const TimedCounter& ForAd() const { return m_adSpinTokensTimedCounter; }

    void Reset(bool stopCooldowns = false);    // a new day: pauses go on

    Event<> onCooldownEnd;    // of either kind

private:
    TimedCounter m_freeSpinTokensTimedCounter, m_adSpinTokensTimedCounter;
    Subscriptions m_subscriptions;
};
