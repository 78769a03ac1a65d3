/*
 * Fills one upgrade row with its description, multiplier, price and button state.
 */
#include "screens/liveops/events/upgrades/CampaignUpgradesVectorComponent.h"

#include "core/IdleNotation.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/liveops/events/upgrades/CampaignUpgradesRenderData.h"

FIELDS(CampaignUpgradesVectorComponent, Component, required(m_descriptionLabel), required(m_multiplierLabel),
       required(m_upgradeButton))

void CampaignUpgradesVectorComponent::Initialize(const CampaignUpgradeVectorRenderData& data,
                                                 std::string_view descriptionKey, bool isInverted) {
    // An inverted 0.5 reads as x2. The check for more than zero keeps a zero from becoming a
    // divisor.
    const float multiplier = isInverted && data.multiplier > 0 ? 1 / data.multiplier : data.multiplier;
    // The data counts levels from 0, the text from 1.
    m_descriptionLabel->SetKey(descriptionKey, {data.level + 1});
    m_multiplierLabel->SetText("x" + FloatExtensions::SmallValuesToIdleString(multiplier));
    m_upgradeButton->SetText(std::to_string(data.upgradePrice));
    // At the top level the button goes; below it an upgrade that can't be had yet still shows its
    // price.
    m_upgradeButton->GetObject().SetActive(!data.maxLevel);
    m_upgradeButton->SetInteractable(data.upgradeAvailable);
}
