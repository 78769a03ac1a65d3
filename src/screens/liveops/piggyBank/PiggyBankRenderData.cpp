/*
 * Gathers the bank's state from its controller and the shop into one snapshot, which does not
 * follow later changes.
 */
#include "screens/liveops/piggyBank/PiggyBankRenderData.h"

#include "liveops/shop/PiggyBankController.h"
#include "liveops/shop/ShopDomainController.h"

PiggyBankRenderData PiggyBankRenderData::Factory::Create() const {
    // Without a bank the defaults stand: nothing collected, nothing to buy, and isEventOver false.
    if (!m_piggyBankController->Initialized()) return {};
    return {.collectedAmount = m_piggyBankController->Amount(),
            .maxAmount = m_piggyBankController->MaxAmount(),
            .completionRate = m_piggyBankController->CompletionRate(),
            .purchasable = m_shopDomainController->IsForSale(m_piggyBankController->GetInAppId()),
            .isEventOver = m_shopDomainController->IsEventOver(),
            .price = m_shopDomainController->GetPrice(m_piggyBankController->GetInAppId())};
}
