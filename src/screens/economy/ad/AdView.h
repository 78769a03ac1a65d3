#pragma once

#include "presentation/PopupView.h"

class CampaignTables;
class Image;
class Slider;
class UITimer;

// What an ad is worth: a gift, or more hours of a boost. First the button to watch it, then the one to take
// it.
class AdView : public PopupView {
public:
    // A gift. Those who own no-ads take it at once.
    void Initialize(const Currency& reward, bool noAdsEnabled);

    struct Boost {
        std::string_view titleKey, descriptionKey, noAdsKey;
        int picture = 0;
        float rate = 0;    // of the longest time it can run, 0 to 1: then there is nothing to watch for
        std::function<std::string()> timeLeft;
    };
    void Initialize(const Boost& boost);

    void SetClaimRewardActive(bool isActive);    // in place of the button to watch
    void SetAdButtonsInteractable(bool isInteractable);

    const Object& ClaimButton() const;

    Event<> watchAdClicked;
    Event<> claimRewardClicked;
    Event<> disableAdsClicked;

protected:
    void WireWidgets() override;

private:
    UILocalizedText* m_titleLabel = nullptr;
    UILocalizedText* m_descriptionLabel = nullptr;
    Image* m_rewardImage = nullptr;
    UILocalizedText* m_rewardLabel = nullptr;
    std::vector<Object*> m_boostPictures;
    Object* m_boostTime = nullptr;
    Slider* m_boostSlider = nullptr;
    UITimer* m_boostTimer = nullptr;
    Object* m_buttons = nullptr;
    BaseButton* m_watchButton = nullptr;
    BaseButton* m_claimButton = nullptr;
    Object* m_disableAds = nullptr;             // the way to a camp without ads
    UILocalizedText* m_noAdsLabel = nullptr;    // what it would be like there
    BaseButton* m_disableAdsButton = nullptr;
    Injected<CampaignTables> m_tables;

    HAS_FIELDS(AdView);
};
