/*
 * Builds the data for the boost panels of mines and of the two factories. The numbers are fixed at
 * creation, while the time left is a function that asks the running boost at each call, so a panel
 * can count down without new data. That function points into the services and must not outlive
 * them.
 */
#include "screens/economy/boosts/BoosterWidgetRenderData.h"

#include "core/NumberFormatUtil.h"
#include "data/InventoryDomainController.h"
#include "economy/boosts/BoostersDomainController.h"

using Data = BoosterWidgetRenderData;

Data Data::Factory::CreateMineBoosterRenderData(int mineId) const {
    BoostOrcCollection& boosts = m_boostersDC->OrcsBoost();
    Data data{.boostActive = boosts.IsActive(mineId),
              .canActivateBooster = boosts.CanActivateBooster(),
              .boostersCount = m_inventoryDC->GetCurrencyQuantity(CurrencyType::OrcBooster),
              .maxBoostersCount = m_boostersDC->MaxInventoryCount(BoosterKind::Orc),
              .boostTimeLeft = nullptr,
              .boostStrength = boosts.GetBooster(mineId).Strength()};
    // The function stays empty for a mine without a running boost, so callers must check before
    // they call it.
    if (data.boostActive)
        data.boostTimeLeft = [&boosts, mineId, format = m_numberFormatUtil.get()] {
            return format->Format(boosts.GetTimeLeft(mineId));
        };
    return data;
}

Data Data::Factory::CreateFactoryBoosterRenderData(ItemProducerType producer) const {
    // Generic over the boost, since both factories' boosts offer the same calls. Here the time
    // function is set even when no boost runs.
    const auto create = [this](auto& boost, CurrencyType currency, BoosterKind kind) {
        return Data{
            .boostActive = boost.IsActive(),
            .canActivateBooster = false,
            .boostersCount = m_inventoryDC->GetCurrencyQuantity(currency),
            .maxBoostersCount = m_boostersDC->MaxInventoryCount(kind),
            .boostTimeLeft = [&boost,
                              format = m_numberFormatUtil.get()] { return format->Format(boost.TimeLeft()); },
            .boostStrength = boost.Strength()};
    };
    // Any producer other than the refinery gets the constructor's boost.
    return producer == ItemProducerType::Refinery
               ? create(m_boostersDC->RefineryBoost(), CurrencyType::RefineryBooster, BoosterKind::Refinery)
               : create(m_boostersDC->ConstructorBoost(), CurrencyType::ProductionBooster,
                        BoosterKind::Production);
}
