#include "core/CoroutineController.h"
#include "data/InventoryDomainController.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/input/Touches.h"
#include "engine/platform/Engine.h"
#include "screens/developer/DeveloperCommand.h"

// Stands beside somebody who touches whatever there is, and writes an error line if anything is spent after
// all fingers have gone: coins, gems and tokens, and goods that are sold, delivered or built in. What the
// camp works up and sells by itself isn't spent.
//
// Who spends has nothing left of it, and gets all back a little later. So every button that is paid turns
// grey under the finger and wakes up again without it, and whatever still acts on it betrays itself.
class PurseWatch {
public:
    void Begin() {
        if (std::exchange(m_isWatching, true)) return;
        m_subscriptions.Listen(m_engine->onUpdate, [this] {
            if (!m_touches->All().empty()) m_lastTouch = m_time->RealFrameNow();
        });
        m_subscriptions.Listen(m_inventory->onCurrencyRemoved,
                               [this](CurrencyType type, const BigAmount& quantity, CurrencySpendReason) {
                                   Look(quantity.ToIdleString() + " " + EnumName(type));
                                   Empty(type, quantity);
                               });
        m_subscriptions.Listen(m_inventory->onItemRemoved,
                               [this](ItemType type, float, ItemsSpendReason reason) {
                                   if (IsByHand(type, reason)) Look(EnumName(type));
                               });
    }

private:
    bool IsByHand(ItemType type, ItemsSpendReason reason) const {
        if (reason == ItemsSpendReason::SELL) return !m_inventory->IsAutoEnabled(type);
        return reason == ItemsSpendReason::SKILLTREE || reason == ItemsSpendReason::ORDERDELIVERY;
    }

    void Look(std::string_view spent) const {
        constexpr double kMoment = 0.5;    // seconds: some deeds show themselves before they are done
        if (m_touches->All().empty() && m_time->RealFrameNow() > m_lastTouch + kMoment)
            LogError(this, "{} went away, and no finger is down", spent);
    }

    void Empty(CurrencyType type, const BigAmount& spent) {
        constexpr float kSeconds = 2;
        const BigAmount all = m_inventory->GetCurrencyQuantity(type) + spent;
        m_inventory->ReplaceCurrency(type, 0);
        m_subscriptions.Hold(m_coroutineController->DelayActionRealTime(
            [this, type, all] { m_inventory->AddCurrency(type, all); }, kSeconds));
    }

    Injected<CoroutineController> m_coroutineController;
    Injected<Engine> m_engine;
    Injected<FrameTime> m_time;
    Injected<InventoryDomainController> m_inventory;
    Injected<Touches> m_touches;
    bool m_isWatching = false;
    double m_lastTouch = 0;    // real time
    Subscriptions m_subscriptions;
};

static const DeveloperCommand kWatchPurse(
    "watch-purse", "an error line if anything is spent while no finger is down; what is spent comes back",
    [](Services& game) { game.Get<PurseWatch>().Begin(); });
