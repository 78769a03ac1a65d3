#pragma once

#include "core/AdLocationId.h"
#include "presentation/ViewOwner.h"
#include "screens/economy/ad/AdView.h"

#include <optional>

class AdBoost;
class AdDomainController;
class BoostersDomainController;
class EventNotifierSystem;
class FrameTime;
class NumberFormatUtil;
class OfferControllerProvider;
class ProfileController;
class ToastController;

// Offers something for an ad. What it is worth is up to the one who offers it: the callback pays.
class AdController : public ViewOwner<AdView> {
public:
    using Claim = std::function<void(const Object& button)>;
    // Boosts have no reward.
    void Initialize(AdLocationId location, std::optional<Currency> reward, Claim onRewardClaim);

private:
    void ShowData(AdView& view) override;
    void HandleBackClicked() override;
    void FillView();
    void WatchAd();
    void HandleAdFailed();
    void ClaimReward();
    AdBoost* Boost() const;    // none if the ad brings a gift
    bool IsInstantGift() const;

    Injected<AdDomainController> m_adDC;
    Injected<BoostersDomainController> m_boostersDC;
    Injected<EventNotifierSystem> m_eventNotifierSystem;
    Injected<FrameTime> m_frameTime;
    Injected<NumberFormatUtil> m_numberFormatUtil;
    Injected<OfferControllerProvider> m_offerControllerProvider;
    Injected<ProfileController> m_profileController;
    Injected<ToastController> m_toastController;

    AdLocationId m_adLocation = AdLocationId::MineBoost;
    std::optional<Currency> m_reward;
    Claim m_onRewardClaimedClicked;
    bool m_adShown = false;    // and what it is worth not taken yet
    double m_claimedAt = 0;    // real time

    HAS_FIELDS(AdController);
};
