#pragma once

#include "core/Currency.h"
#include "engine/base/Event.h"
#include "engine/base/Math.h"
#include "engine/base/Services.h"
#include "engine/scene/ObjRef.h"
#include "presentation/currency/UnseenRewards.h"

#include <vector>

class AnimatedCurrencyView;
class AudioSystem;
class PaymentNotices;
class PlayerHUDController;
class Reward;
class ViewProvider;

// Decides how what the player has received arrives. From the button that paid it, a handful flies to its
// counter, which takes it in piece by piece and swells; without a button or a counter in sight it pops up in
// the middle. The wallet holds all of it from the beginning.
class RewardFlight {
public:
    void Initialize();    // its sheet is there for the whole run

    // Called in the same step in which the wallet was paid. The offset moves the place where they pop up, in
    // pixels upwards.
    void Show(const std::vector<Currency>& received, const Object* button = nullptr,
              float verticalOffset = 0);
    void Show(const Reward& received, const Object& button, float verticalOffset = 0);    // only currencies
    // The moment has come for what was held back.
    void Show(UnseenRewards::Ticket ticket, float verticalOffset = 0);
    void ShowUnseen();    // what other screens have left behind

    // Without a sound, for those who have their own. Where no counter is in sight, nothing flies.
    void Fly(const Currency& paid, const Object& from);
    // To a counter that the screen has beside the strip, and keeps up to date itself.
    void Fly(const Currency& paid, const Object& from, Object& counter);

private:
    Injected<AudioSystem> m_audioSystem;
    Injected<PaymentNotices> m_paymentNotices;
    Injected<PlayerHUDController> m_playerHUDController;
    Injected<UnseenRewards> m_unseenRewards;
    Injected<ViewProvider> m_viewProvider;
    ObjRef<AnimatedCurrencyView> m_sheet;    // none before its file is loaded
    Subscriptions m_subscriptions;
};
