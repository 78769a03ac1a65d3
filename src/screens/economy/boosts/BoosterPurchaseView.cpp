/*
 * Fills the booster popup from its render data and raises an event for each of its three buttons.
 * SetData switches the generator and ad cards on or off, and LetCardsArrive then animates those
 * that are on, so it belongs after SetData. The ad button can also be changed alone when the
 * supply of ads changes.
 */
#include "screens/economy/boosts/BoosterPurchaseView.h"

#include "core/IdleNotation.h"
#include "engine/ui/Graphic.h"
#include "presentation/animation/Motion.h"
#include "presentation/currency/UICurrencyItem.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(BoosterPurchaseView, PopupView, required(m_titleLabel), required(m_descriptionLabel),
       required(m_generatorPanel), required(m_generatorBoosterIcon), required(m_generatedCountLabel),
       required(m_claimGeneratedButton), required(m_adPanel), required(m_adBoosterIcon),
       required(m_adDoubleBoosterIcon), required(m_adCountLabel), required(m_watchAdButton),
       required(m_shopPanel), required(m_shopBoosterIcon), required(m_packBoostersCountLabel),
       required(m_buyButton))

void BoosterPurchaseView::WireWidgets() {
    PopupView::WireWidgets();
    ReSetButtonCallback(m_claimGeneratedButton, Tell(claimGeneratedClicked));
    // These two report clicks even while grey, so that the controller can answer with a toast that
    // tells why it doesn't work. The claim button needs no such thing, as its card is hidden at a
    // count of 0.
    TellAlsoWhenGrey(m_watchAdButton, watchAdClicked);
    TellAlsoWhenGrey(m_buyButton, buyClicked);
}

const Object& BoosterPurchaseView::ClaimButton() const { return m_claimGeneratedButton->GetObject(); }

void BoosterPurchaseView::SetData(const BoosterPurchaseRenderData& data) {
    for (Image* icon : {m_generatorBoosterIcon, m_adBoosterIcon, m_shopBoosterIcon})
        icon->SetPicture(UICurrencyItem::PictureOf(data.type));
    m_titleLabel->SetText(data.nameKey);
    m_descriptionLabel->SetKey(data.descriptionKey,
                               {FloatExtensions::ToBoostMultiplierString(data.boostStrength)});
    m_generatorPanel->SetActive(data.freeBoostersCount > 0);
    m_generatedCountLabel->SetText("x" + std::to_string(data.freeBoostersCount));
    m_adPanel->SetActive(data.adBoostersAvailable);
    // One of the two ad pictures is on at a time. The double one gets no picture from the loop
    // above, which sets only those that depend on the currency.
    m_adBoosterIcon->GetObject().SetActive(!data.adBringsPair);
    m_adDoubleBoosterIcon->SetActive(data.adBringsPair);
    m_adCountLabel->SetText(data.adBringsPair ? "1+1" : "x1");
    SetAdButtonsInteractable(data.adAvailable);
    m_packBoostersCountLabel->SetText("x" + data.boosterPackSize.ToIdleString());
    m_buyButton->SetText(std::to_string(data.boosterPackPrice));
    // Grey means too few gems or no pack; the shop card itself stays as it is.
    m_buyButton->SetInteractable(data.canBuyPack);
}

void BoosterPurchaseView::LetCardsArrive() {
    std::vector<Object*> cards = {m_generatorPanel, m_adPanel, m_shopPanel};
    // Hidden cards are dropped first, so that they take no turn in the animation: with no boosters
    // to claim, only the ad and shop cards may be left.
    std::erase_if(cards, [](const Object* card) { return !card->IsSwitchedOn(); });
    motion::Arrive(cards);
}

void BoosterPurchaseView::SetAdButtonsInteractable(bool isInteractable) {
    m_watchAdButton->SetInteractable(isInteractable);
}
