/*
 * Runs two separate counters with the same limit and pause, passes on the end of either pause
 * through one event, and resets both together, stopping pauses only on request.
 */
#include "liveops/shop/ShopSpinTokensController.h"

namespace {
constexpr float kPauseSeconds = 600;
}

ShopSpinTokensController::ShopSpinTokensController()
    : m_freeSpinTokensTimedCounter(maxClaims, kPauseSeconds),
      m_adSpinTokensTimedCounter(maxClaims, kPauseSeconds) {
    for (TimedCounter* counter : {&m_freeSpinTokensTimedCounter, &m_adSpinTokensTimedCounter})
        m_subscriptions.Listen(counter->onCooldownEnd, [this] { onCooldownEnd.Raise(); });
}

void ShopSpinTokensController::Reset(bool stopCooldowns) {
    Free().Reset(stopCooldowns);
    ForAd().Reset(stopCooldowns);
}
