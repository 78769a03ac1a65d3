/*
 * Shows what the shop gives away for a tap, an ad or some patience: spin tokens, valor and
 * boosters. WireWidgets ties the buttons to events of the shop view, and SetData sets texts and
 * button states from the render data whenever there is new data. Nothing is claimed here; a tap is
 * only told to the shop view. Whether the player has ads decides which of two buttons or blocks is
 * seen.
 */
#include "screens/liveops/shop/sections/ShopGiftsSection.h"

#include "core/IdleNotation.h"
#include "liveops/shop/ShopSpinTokensController.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/PropertyValuesArray.h"
#include "presentation/widgets/UILocalizedText.h"
#include "presentation/widgets/UITimer.h"
#include "screens/liveops/shop/ShopFullView.h"
#include "screens/liveops/shop/ShopRenderData.h"

#include <fmt/core.h>

FIELDS(ShopSpinGiftsSection, ShopSectionView, required(m_countLabels), required(m_spinTokensFreeLabel),
       required(m_spinTokensFreeTimer), required(m_spinTokensFreeClaimButton), required(m_spinTokensAdLabel),
       required(m_spinTokensAdTimer), required(m_spinTokensWatchAdButton), required(m_spinTokensNoAdButton))
FIELDS(ShopValorSection, ShopSectionView, required(m_properties), required(m_valorGeneratedLabel),
       required(m_valorClaimButton))
FIELDS(ShopBoostersSection, ShopSectionView, required(m_boosterAdsBlock), required(m_orcBoosterAdsLabel),
       required(m_orcBoosterWatchAdButton), required(m_productionBoosterAdsLabel),
       required(m_productionBoosterWatchAdButton), required(m_boosterNoAdsBlock),
       required(m_dailyCountLabels), required(m_dailyBoostersClaimedLabel), required(m_dailyBoostersReset),
       required(m_dailyBoostersResetTimer), required(m_dailyBoostersClaimButton))

namespace {
std::string CountOf(const ShopRenderData::Gift& gift) {
    // Claimed ones come first: two out of five read 2/5.
    return fmt::format("{}/{}", gift.claimedCount, gift.maxCount);
}

// How many there were today, or when the next one comes.
void ShowGift(const ShopRenderData::Gift& gift, UILocalizedText& label, UITimer& timer, BaseButton& button) {
    // Label and timer change together: the timer widget holds the plain count while the gift is
    // there, and a running countdown otherwise.
    label.SetText(gift.isAvailable ? "#SHOP_SPIN_TOKENS_CLAIMED_COUNT" : "#SHOP_SPIN_TOKENS_NEXT_IN");
    if (gift.isAvailable)
        timer.SetText(CountOf(gift));
    else
        timer.Initialize(gift.nextIn);
    button.SetInteractable(gift.isAvailable);
    button.SetNotification(gift.isAvailable);
}

// Tells of taps in vain too, so that somebody can say why.
void Wire(BaseButton& button, const std::function<void()>& onTapped) {
    // Both listeners get the same callback, so the receiver has to check for itself whether the
    // gift can be had.
    button.ResetListener(onTapped);
    button.ResetInactiveListener(onTapped);
}
}    // namespace

void ShopSpinGiftsSection::WireWidgets(ShopFullView& shop) {
    Wire(*m_spinTokensWatchAdButton,
         shop.Tell(shop.onSpinTokensWatchAdClicked, m_spinTokensWatchAdButton->GetObject()));
    // Raises the same event as the button for the ad, so whoever listens has to tell the two cases
    // apart by itself.
    m_spinTokensNoAdButton->ResetListener(
        shop.Tell(shop.onSpinTokensWatchAdClicked, m_spinTokensNoAdButton->GetObject()));
    m_spinTokensFreeClaimButton->ResetListener(
        shop.Tell(shop.onSpinTokensFreeClaimClicked, m_spinTokensFreeClaimButton->GetObject()));
    // The number per claim is a constant, so it is written once here and not with every change of
    // data.
    for (UILocalizedText* label : m_countLabels)
        label->SetText(std::to_string(ShopSpinTokensController::tokensPerClaim));
}

void ShopSpinGiftsSection::SetData(const ShopRenderData& data) {
    ShowGift(data.freeSpinTokens, *m_spinTokensFreeLabel, *m_spinTokensFreeTimer,
             *m_spinTokensFreeClaimButton);
    // Label and timer serve both ad buttons, and the state set here is that of the button without
    // an ad. The other one gets its own below, because it also depends on an ad being there.
    ShowGift(data.adSpinTokens, *m_spinTokensAdLabel, *m_spinTokensAdTimer, *m_spinTokensNoAdButton);
    // Exactly one of the two is active at a time.
    m_spinTokensNoAdButton->GetObject().SetActive(data.noAdsEnabled);
    m_spinTokensWatchAdButton->GetObject().SetActive(!data.noAdsEnabled);
    // With a gift left but no ad loaded the button is inactive, yet its taps are still told,
    // thanks to Wire.
    m_spinTokensWatchAdButton->SetInteractable(data.adSpinTokens.isAvailable && data.adAvailable);
}

void ShopValorSection::WireWidgets(ShopFullView& shop) {
    m_valorClaimButton->ResetListener(shop.Tell(shop.onValorClaimClicked, m_valorClaimButton->GetObject()));
}

void ShopValorSection::SetData(const ShopRenderData& data) {
    m_properties->InitializeValues(data.valor.properties);
    m_valorGeneratedLabel->SetText(idleNotation::OutOf(data.valor.generated, data.valor.capacity));
    // The mark appears only when the drum is full, though claiming is possible long before: at 40
    // of 100 the button works without a mark.
    m_valorClaimButton->SetNotification(data.valor.generated == data.valor.capacity);
    // Less than one whole valor can't be claimed, so 0.9 leaves the button inactive.
    m_valorClaimButton->SetInteractable(data.valor.generated >= BigAmount(1));
}

void ShopBoostersSection::WireWidgets(ShopFullView& shop) {
    // These two tell the event without the button's object, unlike the daily claim below, which
    // passes its own along.
    Wire(*m_orcBoosterWatchAdButton, shop.Tell(shop.onOrcBoosterWatchAdClicked));
    Wire(*m_productionBoosterWatchAdButton, shop.Tell(shop.onProductionBoosterWatchAdClicked));
    Wire(*m_dailyBoostersClaimButton,
         shop.Tell(shop.onDailyBoostersClaimClicked, m_dailyBoostersClaimButton->GetObject()));
    for (UILocalizedText* label : m_dailyCountLabels) label->SetText("x1");
}

void ShopBoostersSection::SetData(const ShopRenderData& data) {
    // This block and the one for players without ads exclude each other, but both are filled each
    // time, so either is up to date when it is switched on.
    m_boosterAdsBlock->SetActive(!data.noAdsEnabled);
    m_orcBoosterAdsLabel->SetText(CountOf(data.orcBoosterAds));
    // Needs a claim left for today and an ad that is ready. The count above shows which of the two
    // is lacking: at 3/3 it is the claims.
    m_orcBoosterWatchAdButton->SetInteractable(data.orcBoosterAds.isAvailable && data.adAvailable);
    m_productionBoosterAdsLabel->SetText(CountOf(data.productionBoosterAds));
    m_productionBoosterWatchAdButton->SetInteractable(data.productionBoosterAds.isAvailable &&
                                                      data.adAvailable);

    const ShopRenderData::Gift& daily = data.dailyNoAdsBoosters;
    m_boosterNoAdsBlock->SetActive(data.noAdsEnabled);
    m_dailyBoostersClaimedLabel->SetText(CountOf(daily));
    // The reset notice is seen only once there is nothing left to claim, while the timer is set in
    // either case.
    m_dailyBoostersReset->SetActive(!daily.isAvailable);
    m_dailyBoostersResetTimer->Initialize(daily.nextIn);
    m_dailyBoostersClaimButton->SetInteractable(daily.isAvailable);
    m_dailyBoostersClaimButton->SetNotification(daily.isAvailable);
}
