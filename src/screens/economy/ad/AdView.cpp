/*
 * Fills one popup for two kinds of ad: a gift of currency or a longer boost. Each Initialize sets
 * the shared labels and switches the other kind's widgets off, so the same view can show either
 * after the other. Clicks leave as events, and SetClaimRewardActive decides which of the two main
 * buttons is seen.
 */
#include "screens/economy/ad/AdView.h"

#include "economy/camp/CampaignTables.h"
#include "engine/ui/Slider.h"
#include "presentation/currency/UICurrencyItem.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "presentation/widgets/UITimer.h"

FIELDS(AdView, PopupView, required(m_titleLabel), required(m_descriptionLabel), required(m_rewardImage),
       required(m_rewardLabel), required(m_boostPictures), required(m_boostTime), required(m_boostSlider),
       required(m_boostTimer), required(m_buttons), required(m_watchButton), required(m_claimButton),
       required(m_disableAds), required(m_noAdsLabel), required(m_disableAdsButton))

void AdView::WireWidgets() {
    PopupView::WireWidgets();
    // Wired unlike the other two buttons, because SetAdButtonsInteractable can grey this one out.
    TellAlsoWhenGrey(m_watchButton, watchAdClicked);
    ReSetButtonCallback(m_claimButton, Tell(claimRewardClicked));
    ReSetButtonCallback(m_disableAdsButton, Tell(disableAdsClicked));
}

const Object& AdView::ClaimButton() const { return m_claimButton->GetObject(); }

void AdView::Initialize(const Currency& reward, bool noAdsEnabled) {
    for (Object* picture : m_boostPictures) picture->SetActive(false);
    m_boostTime->SetActive(false);
    m_descriptionLabel->GetObject().SetActive(false);
    m_titleLabel->SetText("#UI_FREE");
    m_rewardImage->GetObject().SetActive(true);
    m_rewardImage->SetPicture(UICurrencyItem::PictureOf(reward.type, !m_tables->IsMain()));
    m_rewardLabel->GetObject().SetActive(true);
    UICurrencyItem::SetCurrency(*m_rewardLabel, reward.type, reward.quantity);
    m_noAdsLabel->SetText("#AD_NO_ADS_DESC1");
    m_disableAds->SetActive(!noAdsEnabled);
    m_buttons->SetActive(true);
    // Owners of no-ads get the claim button straight away; others start with the one to watch.
    SetClaimRewardActive(noAdsEnabled);
}

void AdView::Initialize(const Boost& boost) {
    m_rewardImage->GetObject().SetActive(false);
    m_rewardLabel->GetObject().SetActive(false);
    // Just the picture whose index matches stays on; an index outside the list hides them all.
    for (size_t i = 0; i < m_boostPictures.size(); ++i)
        m_boostPictures[i]->SetActive(static_cast<int>(i) == boost.picture);
    m_titleLabel->SetText(boost.titleKey);
    m_descriptionLabel->GetObject().SetActive(true);
    m_descriptionLabel->SetText(boost.descriptionKey);
    m_boostTime->SetActive(true);
    m_boostSlider->SetValue(boost.rate);
    m_boostTimer->Initialize(boost.timeLeft);
    m_noAdsLabel->SetText(boost.noAdsKey);
    m_disableAds->SetActive(true);
    // At a rate of 0.75 the buttons are there; at 1 the whole group goes, whichever of them is
    // active.
    m_buttons->SetActive(boost.rate < 1);
    SetClaimRewardActive(false);
}

// Exactly one of the two is active after each call.
void AdView::SetClaimRewardActive(bool isActive) {
    m_claimButton->GetObject().SetActive(isActive);
    m_watchButton->GetObject().SetActive(!isActive);
}

// The claim button is left as it is, so a reward already earned can still be taken.
void AdView::SetAdButtonsInteractable(bool isInteractable) { m_watchButton->SetInteractable(isInteractable); }
