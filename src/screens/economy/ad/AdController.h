#pragma once

#include "core/AdLocationId.h"
#include "presentation/EntityController.h"
#include "screens/economy/ad/AdView.h"

#include <optional>

class AdBoost;
class AdDomainController;
class BoostersDomainController;
class NumberFormatUtil;
class ProfileController;
class ToastController;
class ViewProvider;

// Offers something for an ad. What it is worth is up to the one who offers it: the callback pays.
class AdController : public EntityController {
public:
    using Done = std::function<void()>;
    // Boosts have no reward.
    void Initialize(AdLocationId location, std::optional<Currency> reward, Done onRewardClaim);
    void Shutdown() override;

private:
    void ViewReady(ViewPtr<AdView> view);
    void FillView();
    void WatchAd();
    void HandleAdFailed();
    void Claim();
    void Close();
    const AdBoost* Boost() const;    // none if the ad brings a gift
    bool IsInstantGift() const;

    Injected<AdDomainController> m_adDC;
    Injected<BoostersDomainController> m_boostersDC;
    Injected<NumberFormatUtil> m_numberFormatUtil;
    Injected<ProfileController> m_profileController;
    Injected<ToastController> m_toastController;
    Injected<ViewProvider> m_viewProvider;

    AdLocationId m_adLocation = AdLocationId::MineBoost;
    std::optional<Currency> m_reward;
    Done m_onRewardClaimedClicked;
    bool m_adShown = false;    // and what it is worth not taken yet
    ViewPtr<AdView> m_view;

    HAS_FIELDS(AdController);
};
