#pragma once

#include "engine/scene/Component.h"
#include "screens/economy/mines/MineRenderData.h"

class BaseButton;
class Slider;
class UILocalizedText;

// The card of one of a mine's stats: its level and value, what the next level brings, and the button that
// buys it.
class MineUpgradeableVectorComponent : public Component {
public:
    void SetData(const MineUpgradeableVectorRenderData& data, std::string_view valueFormat);    // or its key
    void SetBoosterActive(bool isActive);
    // One level more: its value swells. One that multiplies it stands out for a moment; whether that is news.
    bool ShowUpgraded();
    void SetUpgradeButtonEnabled(bool isEnabled) { m_upgradeEnabled = isEnabled; }
    BaseButton* UpgradeButton() const { return m_upgradeButton; }

protected:
    void Update() override;    // coins come and go while the card is shown

private:
    void ShowValue(bool isLarge);

    UILocalizedText* m_titleLabel = nullptr;
    UILocalizedText* m_levelLabel = nullptr;
    UILocalizedText* m_valueLabel = nullptr;
    UILocalizedText* m_valueDeltaLabel = nullptr;
    Object* m_tier = nullptr;    // the bar and what its end brings
    Slider* m_tierSlider = nullptr;
    Object* m_nextTier = nullptr;    // the plate of the label below
    UILocalizedText* m_valueNextTierDeltaLabel = nullptr;
    BaseButton* m_upgradeButton = nullptr;
    Object* m_upgradeMaxImage = nullptr;    // in the button's place at the top level
    Object* m_boosterGlow = nullptr;
    Color m_valueRegularColor{0, 0, 0, 1}, m_valueBoostedColor{0, 0, 0, 1};

    MineUpgradeableVectorRenderData m_renderData;
    bool m_upgradeEnabled = true;
    bool m_isBoosted = false;
    RoutineHandle m_standsOut;

    HAS_FIELDS(MineUpgradeableVectorComponent);
};
