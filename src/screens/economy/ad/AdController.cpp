/*
 * Runs the popup that offers a currency or a boost for watching an ad. ShowData wires the buttons
 * and the ad events, WatchAd starts the ad, and m_adShown remembers that one was watched and is
 * still to be paid. A currency is paid as the popup closes, in HandleBackClicked. A boost is paid
 * in ClaimReward, which keeps the popup open for another round. Boost() tells the two apart: null
 * means a currency.
 */
#include "screens/economy/ad/AdController.h"

#include "core/EventNotifierSystem.h"
#include "core/NumberFormatUtil.h"
#include "economy/boosts/BoostersDomainController.h"
#include "engine/base/Clock.h"
#include "engine/input/Pointer.h"
#include "presentation/ToastController.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/liveops/offers/OfferControllerProvider.h"
#include "services/ads/AdDomainController.h"
#include "services/ads/AdService.h"
#include "services/saves/ProfileController.h"

FIELDS(AdController, EntityController)

void AdController::Initialize(AdLocationId location, std::optional<Currency> reward, Claim onRewardClaim) {
    // The fields are set before Open, because ShowData and FillView work from them.
    m_adLocation = location;
    m_reward = std::move(reward);
    m_onRewardClaimedClicked = std::move(onRewardClaim);
    m_adShown = false;
    Open();
}

void AdController::ShowData(AdView& view) {
    m_subscriptions.Listen(view.claimRewardClicked, [this] { ClaimReward(); });
    m_subscriptions.Listen(view.watchAdClicked, [this] { WatchAd(); });
    m_subscriptions.Listen(view.disableAdsClicked, [this] {
        // Keeps the controller alive through the Shutdown in HandleBackClicked, as a member is
        // still used on the line after it.
        const auto self = shared_from_this();    // it goes first, and pays what is owed
        HandleBackClicked();
        m_offerControllerProvider->ShowNoAdsOffer();
    });
    m_subscriptions.Listen(m_adDC->onAdAvailabilityChanged,
                           [this] { m_view->SetAdButtonsInteractable(m_adDC->IsAdAvailable()); });
    m_subscriptions.Listen(m_adDC->onNoAdsEnabled, [this] {
        if (Boost())
            Shutdown();    // it is always on now
        else
            FillView();
    });
    // The player may not come back. What they have watched an ad for is taken before the game is saved.
    m_subscriptions.Listen(m_eventNotifierSystem->onApplicationPaused, [this](bool isPaused) {
        if (isPaused && m_adShown) ClaimReward();
    });
    if (AdBoost* boost = Boost())
        m_subscriptions.Listen(boost->onActiveStateChanged, [this](bool isActive) {
            // While a watched ad waits for its claim the view is left alone; ClaimReward fills it
            // again afterwards.
            if (!isActive && !m_adShown) FillView();
        });
    FillView();
    view.SetAdButtonsInteractable(m_adDC->IsAdAvailable());
}

// The two craft locations share one boost. For any location not named here the answer is null, and
// the popup deals with m_reward instead.
AdBoost* AdController::Boost() const {
    if (m_adLocation == AdLocationId::MineBoost) return &m_boostersDC->MineBoost();
    const bool isCraft =
        m_adLocation == AdLocationId::AdBoostCraft || m_adLocation == AdLocationId::AdBoostValorCraft;
    return isCraft ? &m_boostersDC->CraftBoost() : nullptr;
}

// These locations have a cooldown to set, whether the gift was taken or turned down.
bool AdController::IsInstantGift() const {
    return m_adLocation == AdLocationId::InstantCoins || m_adLocation == AdLocationId::InstantGems ||
           m_adLocation == AdLocationId::InstantValor;
}

void AdController::FillView() {
    const AdBoost* boost = Boost();
    // Without a reward the view gets a default Currency.
    if (!boost) return m_view->Initialize(m_reward.value_or(Currency()), m_adDC->NoAdsEnabled());
    const AdBoost::Look& look = boost->GetLook();
    m_view->Initialize({.titleKey = look.titleKey,
                        .descriptionKey = look.descriptionKey,
                        .noAdsKey = look.noAdsKey,
                        .picture = look.picId,
                        .rate = boost->DurationRate(),
                        .timeLeft = [boost, format = m_numberFormatUtil.get()] {
                            // Handed over as a function, so the view can ask for the time again as
                            // it runs down. It holds bare pointers to the boost and the formatter,
                            // which must both outlive the view's use of it.
                            return format->Format(boost->TimeLeft());
                        }});
}

void AdController::WatchAd() {
    // The second tap means the claim, too, whose place this button takes.
    if (m_claimedAt > 0 && m_frameTime->RealFrameNow() - m_claimedAt < PointerEvents::doubleTap) return;
    if (!m_adDC->IsAdAvailable()) return m_toastController->ShowMessage("#TOAST_AD_NOT_READY");
    // Nothing is paid here. A watched ad only sets the mark and shows the claim button; the
    // payment follows on a claim, on closing, or when the game is paused.
    m_adDC->ShowAd(m_adLocation, WhileHere([this] {
                       m_adShown = true;
                       m_view->SetClaimRewardActive(true);
                   }),
                   WhileHere(&AdController::HandleAdFailed));
}

// A failed ad pays nothing, and an instant gift cools down as if the player had turned it down.
void AdController::HandleAdFailed() {
    if (IsInstantGift()) m_boostersDC->CurrentCurrencyGift().SetDismissedCooldown();
    Shutdown();
}

void AdController::ClaimReward() {
    // For a currency m_adShown is left set, because HandleBackClicked needs it to see that the
    // reward is earned.
    if (!Boost()) return HandleBackClicked();
    // Cleared before the payment, so that closing or pausing afterwards doesn't pay the same ad
    // twice.
    m_adShown = false;
    m_claimedAt = m_frameTime->RealFrameNow();
    m_onRewardClaimedClicked(m_view->ClaimButton());
    FillView();
}

// An ad that was watched is paid, whichever button closes the popup.
void AdController::HandleBackClicked() {
    // Two ways to earn: an ad was watched and not yet paid, or ads are switched off and the offer
    // is a currency, which then needs no ad. A boost isn't paid on closing merely because ads are
    // off.
    const bool isEarned = m_adShown || (m_adDC->NoAdsEnabled() && !Boost());
    if (isEarned) m_onRewardClaimedClicked(m_view->ClaimButton());
    if (IsInstantGift() && isEarned) m_boostersDC->CurrentCurrencyGift().SetAdCooldown();
    if (IsInstantGift() && !isEarned) m_boostersDC->CurrentCurrencyGift().SetDismissedCooldown();
    // Saved after the payment and the cooldown, so the save contains both.
    m_profileController->Save();
    Shutdown();
}

static const DeveloperCommand kOpenAd(
    "open Ad", "offers a boost for an ad, or so much of a currency",
    [](Services& game, AdLocationId location, std::optional<CurrencyType> currency,
       std::optional<BigAmount> amount) {
        // "open Ad InstantCoins CoinsBooster 5" offers 5 of that booster; without the number it
        // offers 1. The claim does nothing here, so the popup can be tried without the wallet
        // changing.
        std::optional<Currency> reward;
        if (currency) reward = {*currency, amount.value_or(1)};
        game.Get<EntityControllerFactory>().Create<AdController>()->Initialize(location, reward,
                                                                               [](auto&&) {});
    });

static const DeveloperCommand kDebugAds("debug-ads",
                                        "the ad network's own screen for developers, where there is one",
                                        [](Services& game) {
                                            game.Get<AdService>().ShowMediationDebugger();
                                        });
