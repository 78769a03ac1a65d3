/*
 * Shows the upgrades that are bought with gems: the value now, the next one and the price, or a
 * plate once the top level is reached. The section pairs its components with the render data by
 * position, and gives each a handler that tells the shop which upgrade was tapped.
 */
#include "screens/liveops/shop/sections/ShopUpgradesSection.h"

#include "core/TextFormat.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/ReadFirst.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/liveops/shop/ShopFullView.h"
#include "screens/liveops/shop/ShopRenderData.h"

#include <algorithm>
#include <utility>

FIELDS(ShopGemUpgradeComponent, Component, required(m_titleLabel), required(m_levelLabel),
       required(m_valueLabel), required(m_arrowImage), required(m_nextValueLabel), required(m_upgradeButton),
       required(m_maxPlate))
FIELDS(ShopUpgradesSection, ShopSectionView, required(m_upgrades))

void ShopGemUpgradeComponent::Initialize(const GemUpgradeRenderData& data,
                                         std::function<void()> onUpgradePressed) {
    // A level above the maximum counts as the top too: 5 of 5 and 6 of 5 both hide the arrow, the
    // next value and the button, and show the plate.
    const bool isAtTop = data.level >= data.maxLevel;
    m_titleLabel->SetText(data.nameKey);
    m_levelLabel->SetKey("#SHOP_LEVEL", {data.level, data.maxLevel});
    m_valueLabel->SetText("x" + FormatNumber(data.value, "0.0"));
    m_arrowImage->SetActive(!isAtTop);
    m_nextValueLabel->SetText("x" + FormatNumber(data.nextValue, "0.0"));
    m_nextValueLabel->GetObject().SetActive(!isAtTop);
    m_upgradeButton->SetText(std::to_string(data.price));
    // Replaced at each fill, so the handler belongs to the upgrade that is shown now.
    m_upgradeButton->ResetListener(std::move(onUpgradePressed));
    m_upgradeButton->GetObject().SetActive(!isAtTop);
    // The shop is filled anew every few seconds: there is something new to read only after a purchase.
    if (std::exchange(m_level, data.level) != data.level)
        m_upgradeButton->GetObject().Get<ReadFirst>()->Begin();
    m_maxPlate->SetActive(isAtTop);
}

void ShopUpgradesSection::SetData(const ShopRenderData& data) {
    // Position only chooses the component. What the shop is told is the upgrade's own index, which
    // need not equal i.
    for (size_t i = 0; i < std::min(m_upgrades.size(), data.gemUpgrades.size()); ++i)
        m_upgrades[i]->Initialize(data.gemUpgrades[i],
                                  m_shop->Tell(m_shop->onGemUpgradeClicked, data.gemUpgrades[i].index));
}
