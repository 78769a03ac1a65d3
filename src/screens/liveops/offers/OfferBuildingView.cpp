/*
 * Fills the popup of a building offer: the shared terms, the building itself, the bonus gems and
 * one claim about its value. Optional parts are switched off when their data is absent.
 */
#include "screens/liveops/offers/OfferBuildingView.h"

#include "presentation/widgets/UILocalizedText.h"
#include "screens/economy/buildings/BuildingTileView.h"
#include "screens/liveops/offers/OfferDetailedRenderData.h"

FIELDS(OfferBuildingView, OfferView, required(m_building), required(m_redRockCloth), required(m_value),
       required(m_valueLabel), required(m_bonusGemsContainer), required(m_bonusGemsLabel),
       required(m_saleElements), required(m_saleValueLabel))

void OfferBuildingView::Initialize(const RenderData& data) {
    ShowTerms(data);
    m_building->InitWidgets(data.buildingInfoRenderData, m_resourceLoader);
    // Switched both ways, because the popup can be initialized again while it is open.
    m_redRockCloth->SetActive(data.viewSkin == CampaignType::Rocks || data.viewSkin == CampaignType::Cliffs);
    m_bonusGemsContainer->SetActive(data.bonusGems.has_value());
    if (data.bonusGems) m_bonusGemsLabel->SetText(data.bonusGems->quantity.ToText());

    const bool isOnSale = data.saleValuePercent.has_value();
    // The usual claim and the sale claim exclude each other. A value of 50 shows the usual one; if
    // a sale value of 71 is present, only the sale elements appear, with "71%". With 0 and no
    // sale, neither does.
    m_value->SetActive(data.valuePercent != 0 && !isOnSale);
    m_valueLabel->SetKey("#OFFERS_VALUE", {data.valuePercent});
    for (Object* element : m_saleElements) element->SetActive(isOnSale);
    if (isOnSale) m_saleValueLabel->SetText(std::to_string(*data.saleValuePercent) + "%");
}
