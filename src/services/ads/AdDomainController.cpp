/*
 * Stands between the game and AdService: it turns three ad events into one about availability,
 * pays an ad token for a watched ad and knows whether ads are switched off.
 */
#include "services/ads/AdDomainController.h"

#include "data/InventoryDomainController.h"
#include "engine/base/Log.h"
#include "services/ads/AdService.h"

#include <utility>

void AdDomainController::Initialize() {
    m_subscriptions.Clear();
    for (Event<>* event : {&m_adService->onAdLoaded, &m_adService->onAdClosed, &m_adService->onAdFailed})
        m_subscriptions.Listen(*event, [this] { onAdAvailabilityChanged.Raise(); });
}

bool AdDomainController::IsAdAvailable() const { return m_adService->IsRewardedAdAvailable(); }

void AdDomainController::SetNoAdsEnabled() {
    // Later calls raise nothing. The flag is set before the events, so that listeners already see
    // the new state.
    if (std::exchange(m_noAdsEnabled, true)) return;
    onNoAdsEnabled.Raise();
    onAdAvailabilityChanged.Raise();
}

void AdDomainController::ShowAd(AdLocationId placement, std::function<void()> onSuccess,
                                std::function<void()> onFailed) {
    if (m_noAdsEnabled) {
        LogError(this, "Something went wrong; no ads is enabled, yet something requested an ad. Placement {}",
                 EnumName(placement));
        // The player gets what the ad would have brought, without a token.
        if (onSuccess) onSuccess();
        return;
    }
    // The new total is fixed before the ad starts: with 3 tokens success sets 4, and a repeated
    // callback would set 4 again, not 5.
    const BigAmount tokens = m_inventoryDC->GetCurrencyQuantity(CurrencyType::AdToken) + 1;
    m_adService->ShowAd(
        placement,
        [this, tokens, onSuccess = std::move(onSuccess)] {
            m_inventoryDC->ReplaceCurrency(CurrencyType::AdToken, tokens);
            if (onSuccess) onSuccess();
        },
        std::move(onFailed));
}
