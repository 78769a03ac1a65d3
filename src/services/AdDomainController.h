#pragma once

#include "engine/base/Event.h"

// What ads mean for the rules of the game.
class AdDomainController {
public:
    // The player owns no-ads: whatever an ad would pay is given without one.
    bool NoAdsEnabled() const { return m_noAdsEnabled; }
    void SetNoAdsEnabled() {    // bought, or restored; only the first time counts
        if (m_noAdsEnabled) return;
        m_noAdsEnabled = true;
        onNoAdsEnabled.Raise();
    }
    void TakeNoAdsAway() { m_noAdsEnabled = false; }    // developers only

    Event<> onNoAdsEnabled;

private:
    bool m_noAdsEnabled = false;
};
