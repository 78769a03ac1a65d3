/*
 * Fills a loaded tile: the tap, the time left and one of two looks. OfferTileList calls Initialize
 * before it switches the tile on.
 */
#include "screens/liveops/offers/ShopOfferComponent.h"

#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UITimer.h"
#include "screens/liveops/offers/OfferRenderData.h"

FIELDS(ShopOfferComponent, Component, required(m_viewButton), required(m_timerContainer), required(m_timer),
       optional(m_regularSkin), required(m_customSkin))

void ShopOfferComponent::Initialize(const OfferRenderData& data, std::function<void()> onTapped) {
    m_viewButton->ResetListener(std::move(onTapped));
    m_timerContainer->SetActive(data.timeLeftFunc != nullptr);
    m_timer->Initialize(data.timeLeftFunc);
    // Both lists are set each time, so a tile can change either way; an empty regular skin is
    // simply skipped.
    for (Object* part : m_regularSkin) part->SetActive(!data.sale);
    for (Object* part : m_customSkin) part->SetActive(data.sale);
}
