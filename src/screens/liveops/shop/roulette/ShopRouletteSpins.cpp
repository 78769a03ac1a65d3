/*
 * Turns taps on the shop's two spin buttons into spins of the roulette. Each way of paying is
 * marked as claimed first, and then all of them meet in Spin, which draws and pays the prize,
 * reports it, has the shop refreshed and starts the show. The strip only plays out a result that
 * is already settled.
 */
#include "screens/liveops/shop/roulette/ShopRouletteSpins.h"

#include "core/TelemetryDispatch.h"
#include "core/TelemetryRecords.h"
#include "data/InventoryDomainController.h"
#include "economy/boosts/BoostersDomainController.h"
#include "liveops/shop/ShopDomainController.h"
#include "presentation/ToastController.h"
#include "presentation/currency/RewardFlight.h"
#include "screens/liveops/shop/ShopFullView.h"
#include "services/ads/AdDomainController.h"

void ShopRouletteSpins::Listen(ShopFullView& view, Subscriptions& subscriptions) {
    subscriptions.Listen(view.onSpinClicked, [this, &view] { SpinForFree(view); });
    subscriptions.Listen(view.onHardSpinClicked, [this, &view] { SpinForGems(view); });
}

void ShopRouletteSpins::SpinForFree(ShopFullView& view) {
    ShopRouletteController& roulette = m_shopDC->Roulette();
    // The free spin goes first, so a spin earned by an ad is kept for a later tap.
    if (!roulette.IsFreeSpinClaimed()) {
        roulette.FreeSpinClaimed();
        return Spin(view);
    }
    // A spin that is already earned isn't held up by the cooldown here. Without ads nothing has to
    // be watched, but the cooldown still counts.
    const bool isPaid =
        roulette.AdSpinAvailable() || (m_adDC->NoAdsEnabled() && !roulette.IsAdSpinOnCooldown());
    if (isPaid) {
        roulette.AdsSpinClaimed();
        Spin(view);
        return m_boostersDC->HandleCurrencyGiftCollected();
    }
    // No spin is at hand now, so an ad would have to be shown, and during the cooldown the tap
    // does nothing.
    if (roulette.IsAdSpinOnCooldown()) return;
    if (!m_adDC->IsAdAvailable()) return m_toastController->ShowMessage("#TOAST_AD_NOT_READY");
    // The ad only pays for a spin. The next tap takes it.
    const auto update = [shop = m_shopDC.get()] { shop->onShopUpdated.Raise(); };
    m_adDC->ShowAd(
        AdLocationId::Roulette,
        [&roulette, update] {
            roulette.AdWatched();
            update();
        },
        update);
}

void ShopRouletteSpins::SpinForGems(ShopFullView& view) {
    using Items = HardCurrencySpendEvent::Items;
    constexpr int kPrice = ShopRouletteController::spinGemsPrice;
    // Checked before anything is reported or taken, so with too few gems there is only the toast.
    if (!m_inventoryDC->Has(CurrencyType::Premium, kPrice))
        return m_toastController->ShowMessage("#TOAST_NO_GEMS");
    m_telemetry->SendObject(HardCurrencySpendEvent{Items::Roulette, kPrice});
    m_inventoryDC->RemoveCurrency(CurrencyType::Premium, kPrice, CurrencySpendReason::Undefined);
    m_shopDC->Roulette().PayedSpinClaimed();
    Spin(view);
}

void ShopRouletteSpins::Spin(ShopFullView& view) {
    using Source = HardCurrencyReceivedEvent::HardCurrencySource;
    const ShopRouletteController::Win win = m_shopDC->Roulette().DrawAndPay();
    // Held back before onShopUpdated is raised. The ticket travels with the callback to the view,
    // and the reward flies only when that is called.
    const UnseenRewards::Ticket ticket = m_unseenRewards->HoldBack({win.prize});
    m_telemetry->SendObject(RouletteRewardReceivedEvent{win.prize});
    if (win.prize.type == CurrencyType::Premium)
        m_telemetry->SendObject(HardCurrencyReceivedEvent{Source::ROULETTE, win.prize.quantity});
    m_shopDC->onShopUpdated.Raise();
    view.ShowRoulette(win.place, [flight = m_rewardFlight.get(), ticket] { flight->Show(ticket); });
}
