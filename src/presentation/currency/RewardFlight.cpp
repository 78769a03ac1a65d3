/*
 * Brings payments onto the screen. Currencies arrive from the payment event, from a caller with a
 * button or from a ticket, and go either to their counters as flying pieces or to the sheet, which
 * pops them up. Whatever flies is booked in UnseenRewards until it lands, so the counter rises
 * piece by piece. The sheet comes through a callback, and until then the other methods do without
 * it.
 */
#include "presentation/currency/RewardFlight.h"

#include "data/Reward.h"
#include "engine/ui/Rectangle.h"
#include "liveops/shop/PaymentNotices.h"
#include "presentation/PlayerHUDController.h"
#include "presentation/ViewProvider.h"
#include "presentation/animation/Motion.h"
#include "presentation/currency/AnimatedCurrencyView.h"
#include "presentation/sound/AudioSystem.h"

#include <algorithm>

void RewardFlight::Initialize() {
    m_subscriptions.Listen(m_paymentNotices->onCurrencyPaid,
                           [this](const std::vector<Currency>& paid) { Show(paid); });
    m_viewProvider->GetView<AnimatedCurrencyView>([this](ViewPtr<AnimatedCurrencyView> view) {
        m_sheet = view.Keep();
        m_sheet->SetViewActive(true);
    });
}

void RewardFlight::Show(const std::vector<Currency>& received, const Object* button, float verticalOffset) {
    if (received.empty()) return;
    m_audioSystem->PostEvent(AudioEvent::REWARD_RECEIVED);
    std::vector<Currency> others;
    // One list can split: with a button, types that have a counter fly there, and the rest go to
    // the sheet together.
    for (const Currency& currency : received)
        if (button && m_playerHUDController->FindCounter(currency.type))
            Fly(currency, *button);
        else
            others.push_back(currency);
    if (m_sheet) m_sheet->Show(others, verticalOffset);
}

void RewardFlight::Show(const Reward& received, const Object& button, float verticalOffset) {
    if (const auto* currency = dynamic_cast<const CurrencyReward*>(&received))
        Show({{currency->type, currency->quantity}}, &button, verticalOffset);
}

void RewardFlight::Show(UnseenRewards::Ticket ticket, float verticalOffset) {
    Show(m_unseenRewards->SetSeen(ticket), nullptr, verticalOffset);
}

void RewardFlight::ShowUnseen() {
    // Waiting gives a list of its own, so closing tickets and opening new ones for flying pieces
    // doesn't disturb the loop.
    for (const UnseenRewards::Ticket ticket : m_unseenRewards->Waiting()) {
        // Without the sheet the ticket is closed all the same, so the counters catch up although
        // nothing can be drawn.
        if (!m_sheet || !m_unseenRewards->IsRead(ticket)) {
            Show(ticket);
            continue;
        }
        m_audioSystem->PostEvent(AudioEvent::SLOTS_REWARD_ACQUIRED);
        for (const Currency& read : m_unseenRewards->SetSeen(ticket)) Fly(read, m_sheet->GetObject());
    }
}

void RewardFlight::Fly(const Currency& paid, const Object& from) {
    if (Object* counter = m_playerHUDController->FindCounter(paid.type)) Fly(paid, from, *counter);
}

void RewardFlight::Fly(const Currency& paid, const Object& from, Object& counter) {
    constexpr int kMostPieces = 6;
    if (paid.quantity <= 0 || !m_sheet) return;
    // A quantity of 3 gives 3 pieces of 1, 100 gives 6 pieces of a sixth each, and 0.5 is raised
    // to one piece. Comparing first means that only amounts below 6 are ever cast to int.
    const int pieces =
        paid.quantity < kMostPieces ? std::max(1, static_cast<int>(paid.quantity.ToDouble())) : kMostPieces;
    const Vec2 start = from.Get<Rectangle>()->WorldCenter(), end = counter.Get<Rectangle>()->WorldCenter();
    for (int i = 0; i < pieces; ++i) {
        const UnseenRewards::Ticket ticket =
            m_unseenRewards->HoldInFlight({paid.type, paid.quantity / pieces});
        // The counter may be gone when the piece lands, hence the ObjRef; the ticket is closed in
        // either case.
        m_sheet->Fly(paid.type, start, end, i, [this, ticket, counter = ObjRef(&counter)] {
            m_unseenRewards->SetSeen(ticket);
            if (counter) motion::Punch(*counter);
        });
    }
}
