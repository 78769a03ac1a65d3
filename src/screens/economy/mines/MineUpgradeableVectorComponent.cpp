/*
 * Shows one stat's card and keeps its button in step with the player's coins. SetData stores a
 * copy of the data, from which Update and ShowUpgraded work later. The value's colour and size
 * have two sources, a running boost and a short highlight after a finished tier, and both go
 * through ShowValue.
 */
#include "screens/economy/mines/MineUpgradeableVectorComponent.h"

#include "core/IdleNotation.h"
#include "engine/ui/Slider.h"
#include "presentation/animation/Motion.h"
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
    // Levels count from 0 but are shown from 1.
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
    // Sets the price and the button's state at once instead of at the next Update.
    Update();
}

void MineUpgradeableVectorComponent::SetBoosterActive(bool isActive) {
    if (m_boosterGlow) m_boosterGlow->SetActive(isActive);
    m_isBoosted = isActive;
    // Ends a running highlight, so that the value takes its lasting look now.
    m_standsOut.Stop();
    ShowValue(isActive);
}

void MineUpgradeableVectorComponent::ShowValue(bool isLarge) {
    m_valueLabel->SetColor(isLarge ? m_valueBoostedColor : m_valueRegularColor);
    m_valueLabel->SetSizes(0, isLarge ? 50 : 40);
}

bool MineUpgradeableVectorComponent::ShowUpgraded() {
    motion::Punch(m_valueLabel->GetObject());
    // Progress is back at 0 when a tier has just been completed, so SetData must have brought the
    // new level first.
    const bool isTierDone = m_renderData.tierProgress == 0 || m_renderData.maxReached;
    if (!m_renderData.showTier || !isTierDone) return false;
    motion::Punch(*m_nextTier);
    // Asked before Stop ends the routine. If a second tier is done 0.5 seconds after the first, it
    // returns false and the highlight starts again for its full 0.8 seconds.
    const bool isNews = !m_standsOut.IsRunning();    // a held button reaches many in a row
    m_standsOut.Stop();
    m_standsOut = Run([this]() -> Routine {
        ShowValue(true);
        co_await RealSeconds{{0.8f}};
        // Read after the wait, so a boost that changed meanwhile is respected.
        ShowValue(m_isBoosted);
    });
    return isNews;
}

void MineUpgradeableVectorComponent::Update() {
    // There is no function to ask before the first SetData.
    if (!m_renderData.upgradeAvailable) return;
    const bool isPayable = m_renderData.upgradeAvailable();
    m_upgradeButton->SetText(idleNotation::Price(m_renderData.upgradePrice, isPayable));
    m_upgradeButton->SetInteractable(m_upgradeEnabled && isPayable);
}
