/*
 * A row for one gem upgrade, and the section that fills such rows. The section needs WireWidgets
 * before its first Show, because the handlers it makes go through the stored shop view.
 */
#pragma once

#include "screens/liveops/shop/sections/ShopSectionView.h"

class BaseButton;
class UILocalizedText;
struct GemUpgradeRenderData;

// What gems make better for good: from this much to that much.
class ShopGemUpgradeComponent : public Component {
public:
    void Initialize(const GemUpgradeRenderData& data, std::function<void()> onUpgradePressed);

private:
    UILocalizedText* m_titleLabel = nullptr;
    UILocalizedText* m_levelLabel = nullptr;
    UILocalizedText* m_valueLabel = nullptr;
    Object* m_arrowImage = nullptr;
    UILocalizedText* m_nextValueLabel = nullptr;
    BaseButton* m_upgradeButton = nullptr;
    Object* m_maxPlate = nullptr;
    // Starts at 0, so a first fill with level 3 calls Begin on ReadFirst, a second with 3 does
    // not, and one with 4 does again.
    int m_level = 0;    // shown

    HAS_FIELDS(ShopGemUpgradeComponent);
};

class ShopUpgradesSection : public ShopSectionView {
public:
    void WireWidgets(ShopFullView& shop) override { m_shop = &shop; }

private:
    void SetData(const ShopRenderData& data) override;

    std::vector<ShopGemUpgradeComponent*> m_upgrades;
    ShopFullView* m_shop = nullptr;

    HAS_FIELDS(ShopUpgradesSection);
};
