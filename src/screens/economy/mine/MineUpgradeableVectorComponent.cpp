/*
 * Shows one stat of a mine as a card and keeps its upgrade button in step with the coins. SetData
 * writes the labels once and stores the record; Update then calls the stored upgradeAvailable, so
 * the button changes without new data.
 */
#include "screens/economy/mine/MineUpgradeableVectorComponent.h"

#include "core/LocalizationManager.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"

FIELDS(MineUpgradeableVectorComponent, Component, required(m_titleLabel), required(m_levelLabel),
       required(m_valueLabel), required(m_valueDeltaLabel), required(m_priceLabel), required(m_tier),
       required(m_tierSlider), required(m_valueNextTierDeltaLabel), required(m_upgradeButton),
       required(m_upgradeMaxImage))

void MineUpgradeableVectorComponent::SetData(const MineUpgradeableVectorRenderData& data,
                                             std::string_view valueFormat) {
    m_renderData = data;
    const auto fill = [&](std::string_view format, TextArgument argument) {
        return m_localizationManager->LocalizeAndFormat(format, {std::move(argument)});
    };
    m_titleLabel->SetText(m_localizationManager->Localize(data.nameKey));
    // Levels count from 0 in the data and from 1 on the card.
    m_levelLabel->SetText(fill("#MINE_LEVEL", FormatNumber(data.level + 1.0, "00")));
    // The amount is shortened first and then put into the format: 12 in "{0}/s" reads "12/s".
    m_valueLabel->SetText(fill(valueFormat, data.value.ToIdleString2()));
    m_valueDeltaLabel->SetText("+" + data.valueDelta.ToIdleString2());
    m_priceLabel->SetText(data.upgradePrice.ToIdleString());
    m_tier->SetActive(data.showTier);
    m_tierSlider->SetValue(data.tierProgress);
    m_valueNextTierDeltaLabel->SetText(data.maxReached ? "" : "x" + data.valueNextTierDelta.ToIdleString2());
    m_valueDeltaLabel->GetObject().SetActive(!data.maxReached);
    // At the top level the button and the gain make way for the image.
    m_upgradeButton->GetObject().SetActive(!data.maxReached);
    m_upgradeMaxImage->SetActive(data.maxReached);
}

void MineUpgradeableVectorComponent::Update() {
    // The function is empty until SetData has stored one, and calling an empty std::function
    // throws.
    if (m_renderData.upgradeAvailable) m_upgradeButton->SetInteractable(m_renderData.upgradeAvailable());
}
