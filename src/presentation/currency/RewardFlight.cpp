#include "presentation/currency/RewardFlight.h"

#include "engine/scene/ObjRef.h"
#include "engine/ui/Rectangle.h"
#include "presentation/PlayerHUDController.h"
#include "presentation/animation/Motion.h"
#include "presentation/currency/AnimatedCurrencyController.h"
#include "presentation/currency/UnseenRewards.h"

#include <algorithm>

void RewardFlight::Fly(const Currency& paid, const Object& from) {
    constexpr int kMostPieces = 6;
    Object* counter = m_playerHUDController->FindCounter(paid.type);
    if (!counter || paid.quantity <= 0) return;
    const int pieces =
        paid.quantity < kMostPieces ? std::max(1, static_cast<int>(paid.quantity.ToDouble())) : kMostPieces;
    const Vec2 start = from.Get<Rectangle>()->WorldCenter(), end = counter->Get<Rectangle>()->WorldCenter();
    for (int i = 0; i < pieces; ++i) {
        const UnseenRewards::Ticket ticket = m_unseenRewards->HoldBack({{paid.type, paid.quantity / pieces}});
        m_animatedCurrencyController->Fly(paid.type, start, end, i,
                                          [this, ticket, counter = ObjRef(counter)] {
                                              m_unseenRewards->SetSeen(ticket);
                                              if (counter) motion::Punch(*counter);
                                          });
    }
}
