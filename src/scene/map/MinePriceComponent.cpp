#include "scene/map/MinePriceComponent.h"

#include "engine/ui/Label.h"

FIELDS(MinePriceComponent, Component, required(m_affordablePlate), required(m_tooDearPlate),
       required(m_priceLabel))

void MinePriceComponent::SetData(int, const BigAmount& price, std::function<bool()> purchaseAvailable) {
    m_purchaseAvailable = std::move(purchaseAvailable);
    m_priceLabel->SetText(price.ToIdleString());
    UpdatePrice();
}

void MinePriceComponent::OnSwitchOn() {
    Run([this]() -> Routine {
        for (;;) {
            UpdatePrice();
            co_await RealSeconds{1};
        }
    });
}

void MinePriceComponent::UpdatePrice() {
    const bool isAffordable = m_purchaseAvailable && m_purchaseAvailable();
    m_affordablePlate->SetActive(isAffordable);
    m_tooDearPlate->SetActive(!isAffordable);
}
