#include "screens/economy/mines/MineUpgradeableVectorComponent.h"

#include "core/IdleNotation.h"
#include "engine/ui/Slider.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(MineUpgradeableVectorComponent, Component, required(m_titleLabel), required(m_levelLabel),
       required(m_valueLabel), required(m_valueDeltaLabel), required(m_tier), required(m_tierSlider),
       required(m_nextTier), required(m_valueNextTierDeltaLabel), required(m_upgradeButton),
       required(m_upgradeMaxImage), optional(m_boosterGlow), optional(m_valueRegularColor),
       optional(m_valueBoostedColor))

void MineUpgradeableVectorComponent::SetData(const MineUpgradeableVectorRenderData& data,
                                             std::string_view valueFormat) {
    m_renderData = data;
    m_titleLabel->SetText(data.nameKey);
    m_levelLabel->SetKey("#MINE_LEVEL", {FormatNumber(data.level + 1.0, "00")});
    m_valueLabel->SetKey(valueFormat, {data.value.ToIdleString2()});
    m_valueDeltaLabel->SetText("+" + data.valueDelta.ToIdleString2());
    m_tier->SetActive(data.showTier);
    m_tierSlider->SetValue(data.tierProgress);
    m_nextTier->SetActive(!data.maxReached);
    m_valueNextTierDeltaLabel->SetText("x" + data.valueNextTierDelta.ToIdleString2());
    m_valueDeltaLabel->GetObject().SetActive(!data.maxReached);
    m_upgradeButton->GetObject().SetActive(!data.maxReached);
    m_upgradeMaxImage->SetActive(data.maxReached);
    Update();
}

void MineUpgradeableVectorComponent::SetBoosterActive(bool isActive) {
    if (m_boosterGlow) m_boosterGlow->SetActive(isActive);
    m_valueLabel->SetColor(isActive ? m_valueBoostedColor : m_valueRegularColor);
    m_valueLabel->SetSizes(0, isActive ? 50 : 40);
}

void MineUpgradeableVectorComponent::Update() {
    if (!m_renderData.upgradeAvailable) return;
    const bool isPayable = m_renderData.upgradeAvailable();
    m_upgradeButton->SetText(idleNotation::Price(m_renderData.upgradePrice, isPayable));
    m_upgradeButton->SetInteractable(m_upgradeEnabled && isPayable);
}
