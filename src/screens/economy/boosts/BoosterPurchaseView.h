/*
 * Declares the popup with the three sources of boosters. Its owner hands data in through SetData
 * and gets clicks back through events; the view itself claims, shows and buys nothing.
 */
#pragma once

#include "presentation/PopupView.h"
#include "screens/economy/boosts/BoosterPurchaseRenderData.h"

class Image;

// Three cards: boosters that the tribe has made, one for an ad, a pack for gems.
class BoosterPurchaseView : public PopupView {
public:
    void SetData(const BoosterPurchaseRenderData& data);
    // Call after SetData, since only cards that are switched on arrive.
    void LetCardsArrive();    // one by one
    void SetAdButtonsInteractable(bool isInteractable);

    // Where the flight of claimed boosters starts; valid only as long as the view.
    const Object& ClaimButton() const;

    // The last two are also raised while their button is grey, so listeners must check for
    // themselves.
    Event<> claimGeneratedClicked, watchAdClicked, buyClicked;

protected:
    void WireWidgets() override;

private:
    UILocalizedText* m_titleLabel = nullptr;
    UILocalizedText* m_descriptionLabel = nullptr;
    Object* m_generatorPanel = nullptr;
    Image* m_generatorBoosterIcon = nullptr;
    UILocalizedText* m_generatedCountLabel = nullptr;
    BaseButton* m_claimGeneratedButton = nullptr;
    Object* m_adPanel = nullptr;
    Image* m_adBoosterIcon = nullptr;
    Object* m_adDoubleBoosterIcon = nullptr;
    UILocalizedText* m_adCountLabel = nullptr;
    BaseButton* m_watchAdButton = nullptr;
    Object* m_shopPanel = nullptr;
    Image* m_shopBoosterIcon = nullptr;
    UILocalizedText* m_packBoostersCountLabel = nullptr;
    BaseButton* m_buyButton = nullptr;

    HAS_FIELDS(BoosterPurchaseView);
};
