/*
 * Draws one reward of a track according to its state. Init derives from the state which of lock,
 * points, claim and check marks are visible, then sets the amount and the tap. Optional widgets
 * are tested before use, so layouts may lack them.
 */
#include "screens/liveops/pass/PassRewardComponent.h"

#include "engine/ui/Graphic.h"
#include "presentation/currency/UICurrencyItem.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/liveops/pass/BattlePassRenderData.h"

FIELDS(PassRewardComponent, Component, optional(m_icon), optional(m_amountLabel),
       optional(m_requiredPointsLabel), optional(m_lockIcon), required(m_claimIcon), required(m_checkIcon),
       required(m_button), optional(m_showLockOnlyThenUnavailable))

void PassRewardComponent::ShowCurrency(bool isShown) {
    if (m_icon) m_icon->GetObject().SetActive(isShown);
    if (m_amountLabel) m_amountLabel->GetObject().SetActive(isShown);
}

void PassRewardComponent::Init(const PassRewardRenderData& data) {
    using enum PassRewardState;
    // UNDEFINED matches none of these states, so such a place has no lock, points, claim or check
    // mark.
    const bool waitsForPass = data.state == REGULAR_UNAVAILABLE || data.state == REACHED_UNAVAILABLE;
    const bool waitsForPoints = data.state == REGULAR;
    if (m_icon) m_icon->color.a = data.state == CLAIMED ? 0.5f : 1;
    if (m_requiredPointsLabel) {
        m_requiredPointsLabel->SetText(data.pointsRequired.ToIdleString());
        m_requiredPointsLabel->GetObject().SetActive(waitsForPass || waitsForPoints);
    }
    // The flag matters for REGULAR alone: set, it leaves the lock off there, while both states
    // that wait for the pass keep it.
    if (m_lockIcon) m_lockIcon->SetActive(waitsForPass || (waitsForPoints && !m_showLockOnlyThenUnavailable));
    m_claimIcon->SetActive(data.state == REACHED);
    m_checkIcon->SetActive(data.state == CLAIMED);
    // A null reward or one of another kind fails the cast, and the label keeps its text.
    if (const auto* currency = dynamic_cast<const CurrencyReward*>(data.reward.get());
        currency && m_amountLabel)
        UICurrencyItem::SetCurrency(*m_amountLabel, currency->type, currency->quantity);
    // The callback is copied, as the data may be gone by the time of a tap; without one, a tap
    // does nothing.
    m_button->ResetListener([this, onClick = data.onButtonClick] {
        if (onClick) onClick(m_button->GetObject());
    });
}
