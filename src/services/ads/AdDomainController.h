#pragma once

#include "core/AdLocationId.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <functional>

class AdService;
class InventoryDomainController;

// What ads mean for the rules of the game: each one that is watched is worth an ad token, and who owns no-ads
// gets the rewards without them.
class AdDomainController {
public:
    void Initialize();

    bool IsAdAvailable() const;
    // Calls one of the two; either may be empty.
    void ShowAd(AdLocationId placement, std::function<void()> onSuccess, std::function<void()> onFailed);

    // The player owns no-ads: whatever an ad would pay is given without one.
    bool NoAdsEnabled() const { return m_noAdsEnabled; }
    void SetNoAdsEnabled();                             // bought, or restored; only the first time counts
    void TakeNoAdsAway() { m_noAdsEnabled = false; }    // developers only

    Event<> onAdAvailabilityChanged;
    Event<> onNoAdsEnabled;

private:
    Injected<AdService> m_adService;
    Injected<InventoryDomainController> m_inventoryDC;
    bool m_noAdsEnabled = false;
    Subscriptions m_subscriptions;
};
