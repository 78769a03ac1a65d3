/*
 * Puts the shop tile into one of four states: built, at its plain price, in an offer, or in an
 * offer on sale. The two flags at the top of Show choose the state, and each widget is then
 * switched by them. Hidden widgets get their texts as well, which does no harm as they aren't
 * seen.
 */
#include "screens/economy/buildings/BuildingShopTileView.h"

#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/economy/buildings/BuildingShopTileRenderData.h"

FIELDS(BuildingShopTileView, BaseTileView, required(m_nameLabel), required(m_descriptionLabel),
       required(m_builtContainer), required(m_offerContainer), required(m_offerLabel), required(m_saleButton),
       required(m_salePriceLabel), required(m_saleRibbon), required(m_saleRibbonLabel))

void BuildingShopTileView::Show(const BuildingShopTileRenderData& data) {
    // The data can carry an offer for a building that already stands; being purchased wins over
    // it.
    const bool isOffered = !data.purchased && data.offerType != OfferType::Undefined;
    const bool isOnSale = isOffered && !data.salePrice.empty();
    m_nameLabel->SetText(data.buildingData->nameKey);
    m_descriptionLabel->SetText(data.buildingData->shortDescriptionKey);
    m_builtContainer->SetActive(data.purchased);
    // Exactly one of the built mark, this button and the sale button is visible.
    m_button->GetObject().SetActive(!data.purchased && !isOnSale);
    m_button->SetText(data.price);

    const char* ribbon = data.offerEndsSoon ? "#SHOP_BUILDINGS_OFFER_ENDS_SOON" : "#SHOP_BUILDINGS_OFFER";
    m_offerContainer->SetActive(isOffered && !isOnSale);
    m_offerLabel->SetText(ribbon);
    m_saleRibbon->SetActive(isOnSale);
    m_saleRibbonLabel->SetText(ribbon);
    m_saleButton->GetObject().SetActive(isOnSale);
    m_saleButton->SetText(std::to_string(data.usualShells));
    m_salePriceLabel->SetText(data.salePrice);
    // Passes the tap on to the main button's event, so whoever listens to the tile needs to know
    // only that one.
    m_saleButton->ResetListener([this] { m_button->onClick.Raise(); });
}
