#pragma once

#include "engine/scene/Component.h"
#include "screens/economy/mine/MineRenderData.h"

class Button;
class Label;
class LocalizationManager;
class Slider;

// The card of one of a mine's stats: its level and value, what the next level brings, and the button that
// buys it.
class MineUpgradeableVectorComponent : public Component {
public:
    void SetData(const MineUpgradeableVectorRenderData& data, std::string_view valueFormat);    // "{0}/s"
    Button& UpgradeButton() const { return *m_upgradeButton; }

protected:
    void Update() override;    // coins come and go while the card is shown

private:
    Label* m_titleLabel = nullptr;
    Label* m_levelLabel = nullptr;
    Label* m_valueLabel = nullptr;
    Label* m_valueDeltaLabel = nullptr;
    Label* m_priceLabel = nullptr;
    Object* m_tier = nullptr;    // the bar and what its end brings
    Slider* m_tierSlider = nullptr;
    Label* m_valueNextTierDeltaLabel = nullptr;
    Button* m_upgradeButton = nullptr;
    Object* m_upgradeMaxImage = nullptr;    // in the button's place at the top level

    Injected<LocalizationManager> m_localizationManager;
    MineUpgradeableVectorRenderData m_renderData;

    HAS_FIELDS(MineUpgradeableVectorComponent);
};
