/*
 * Gathers the tokens, the price of the bet and the state of the spin bonus for the wheel's view.
 * Outside an event the bonus keeps its defaults: inactive, and no time function.
 */
#include "screens/liveops/events/wheel/SlotMachineRenderData.h"

#include "core/NumberFormatUtil.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "liveops/events/CustomCampaignController.h"
#include "liveops/events/EventWheel.h"
#include "presentation/currency/UnseenRewards.h"

SlotMachineRenderData SlotMachineRenderData::Factory::Create(int betSize) const {
    constexpr auto kToken = CurrencyType::SpinToken;
    SlotMachineRenderData data;
    // Tokens won but not yet shown are left out, so the count doesn't run ahead of the wheel.
    data.spins = m_inventoryDC->GetCurrencyQuantity(kToken) - m_unseenRewards->Unseen(kToken);
    data.oneSpinPrice = m_eventWheel->Price(betSize);
    data.betSize = betSize;
    if (CustomCampaignController* event = m_campaignDC->CurrentCampaign().CustomCampaign()) {
        const RedRockSpinCounterBonus& bonus = event->SpinBonus();
        data.bonusActive = bonus.IsActive();
        data.counterToBonus = bonus.BonusInSpins();
        // Called later by the timer, so it looks up the event anew instead of keeping a pointer;
        // without one it formats a zero time. It captures the factory, which must outlive its use.
        data.timeLeftFunc = [this] {
            CustomCampaignController* current = m_campaignDC->CurrentCampaign().CustomCampaign();
            return m_numberFormatUtil->Format(current ? current->SpinBonus().TimeLeft() : TimeSpan());
        };
    }
    return data;
}
