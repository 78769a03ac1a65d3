/*
 * Shows currencies the player has received, with a sound and a flight. Payments announced by
 * PaymentNotices and direct calls meet in the same Show, which offers each currency to
 * RewardFlight first and leaves the rest to the view. Initialize subscribes and asks for that
 * view, which is handed over in a callback; while there is none, Show does no more than the sound
 * and the flights from the tap.
 */
#include "presentation/currency/AnimatedCurrencyController.h"

#include "data/Reward.h"
#include "liveops/shop/PaymentNotices.h"
#include "presentation/ViewProvider.h"
#include "presentation/currency/AnimatedCurrencyView.h"
#include "presentation/currency/RewardFlight.h"
#include "presentation/sound/AudioSystem.h"

#include <algorithm>
#include <iterator>

// Defined here so that the header needs neither ViewPtr nor the view's full type.
struct AnimatedCurrencyController::Overlay {
    ViewPtr<AnimatedCurrencyView> view;
};

AnimatedCurrencyController::AnimatedCurrencyController(Services& services)
    : m_audioSystem(services),
      m_viewProvider(services),
      m_paymentNotices(services),
      m_rewardFlight(services),
      m_animatedCurrencyView(std::make_unique<Overlay>()) {}
// Has to stand where Overlay is complete, since the unique_ptr deletes it.
AnimatedCurrencyController::~AnimatedCurrencyController() = default;

void AnimatedCurrencyController::Initialize() {
    m_subscriptions.Listen(m_paymentNotices->onCurrencyPaid,
                           [this](const std::vector<Currency>& paid) { Show(paid); });
    m_viewProvider->GetView<AnimatedCurrencyView>([this](ViewPtr<AnimatedCurrencyView> view) {
        m_animatedCurrencyView->view = std::move(view);
        m_animatedCurrencyView->view->SetViewActive(true);
    });
}

void AnimatedCurrencyController::Show(const std::vector<Currency>& currencies, float verticalOffset) {
    if (currencies.empty()) return;
    m_audioSystem->PostEvent(AudioEvent::REWARD_RECEIVED);
    std::vector<Currency> others;
    // The test does the work too: FlyFromTap is called once for each currency, and those it
    // accepts are left out of the view's list.
    std::ranges::copy_if(currencies, std::back_inserter(others),
                         [this](const Currency& currency) { return !m_rewardFlight->FlyFromTap(currency); });
    if (AnimatedCurrencyView* view = m_animatedCurrencyView->view.get()) view->Show(others, verticalOffset);
}

void AnimatedCurrencyController::Show(const Reward& reward, float verticalOffset) {
    // Any other kind of reward passes without a flight and without the sound.
    if (const auto* currency = dynamic_cast<const CurrencyReward*>(&reward))
        Show(Currency{currency->type, currency->quantity}, verticalOffset);
}

// onLanded is called unchecked when there is no view, so it must not be empty.
void AnimatedCurrencyController::Fly(CurrencyType type, Vec2 from, Vec2 to, int index,
                                     std::function<void()> onLanded) {
    if (AnimatedCurrencyView* view = m_animatedCurrencyView->view.get())
        view->Fly(type, from, to, index, std::move(onLanded));
    else
        onLanded();
}
