#include "presentation/currency/RewardFlight.h"

#include "engine/input/Touches.h"
#include "engine/scene/ObjRef.h"
#include "engine/ui/Rectangle.h"
#include "presentation/PlayerHUDController.h"
#include "presentation/animation/Motion.h"
#include "presentation/currency/AnimatedCurrencyController.h"
#include "presentation/currency/UnseenRewards.h"

#include <algorithm>

void RewardFlight::Fly(const Currency& paid, const Object& from) {
    if (Object* counter = m_playerHUDController->FindCounter(paid.type)) Fly(paid, from, *counter);
}

void RewardFlight::Fly(const Currency& paid, const Object& from, Object& counter) {
    Fly(paid, from.Get<Rectangle>()->WorldCenter(), counter);
}

bool RewardFlight::FlyFromTap(const Currency& paid) {
    const std::vector<Touch>& touches = m_touches->All();
    const auto lifted = std::ranges::find(touches, TouchPhase::Ended, &Touch::phase);
    Object* counter = m_playerHUDController->FindCounter(paid.type);
    if (lifted == touches.end() || !counter) return false;
    Fly(paid, lifted->position, *counter);
    return true;
}

void RewardFlight::Fly(const Currency& paid, Vec2 start, Object& counter) {
    constexpr int kMostPieces = 6;
    if (paid.quantity <= 0) return;
    const int pieces =
        paid.quantity < kMostPieces ? std::max(1, static_cast<int>(paid.quantity.ToDouble())) : kMostPieces;
    const Vec2 end = counter.Get<Rectangle>()->WorldCenter();
    for (int i = 0; i < pieces; ++i) {
        const UnseenRewards::Ticket ticket =
            m_unseenRewards->HoldInFlight({paid.type, paid.quantity / pieces});
        m_animatedCurrencyController->Fly(paid.type, start, end, i,
                                          [this, ticket, counter = ObjRef(&counter)] {
                                              m_unseenRewards->SetSeen(ticket);
                                              if (counter) motion::Punch(*counter);
                                          });
    }
}
