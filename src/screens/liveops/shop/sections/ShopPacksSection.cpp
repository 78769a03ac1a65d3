/*
 * Fills the shop's packs of currency and boosters and the panel of the freebie. Prices and counts
 * come with the render data and are matched to the widgets by position, so the order in the data
 * decides what each tile sells. Taps go to the shop view as events that carry the pack, its index
 * or the tapped panel.
 */
#include "screens/liveops/shop/sections/ShopPacksSection.h"

#include "core/TextFormat.h"
#include "liveops/shop/FreebieController.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "presentation/widgets/UITimer.h"
#include "screens/liveops/shop/ShopCurrencyPackComponent.h"
#include "screens/liveops/shop/ShopFullView.h"
#include "screens/liveops/shop/ShopRenderData.h"

#include <fmt/core.h>

#include <algorithm>

FIELDS(ShopPacksSection, ShopSectionView, required(m_packs))
FIELDS(ShopBoosterPacksSection, ShopSectionView, required(m_packs), required(m_countLabels))
FIELDS(ShopFreebieComponent, ShopSectionView, required(m_panel), required(m_gemLabel), required(m_perkLabel),
       required(m_skillLabel), required(m_timer))

void ShopPacksSection::SetData(const ShopRenderData& data) {
    // One class serves several sections, each finding its packs under its own key. Without an
    // entry the tiles stay as they are.
    const auto packs = data.currencyPacks.find(Section());
    if (packs == data.currencyPacks.end()) return;
    // Stops at the shorter list: with six tiles and four packs the last two tiles aren't touched.
    for (size_t i = 0; i < std::min(m_packs.size(), packs->second.size()); ++i) {
        const CurrencyPack& pack = packs->second[i];
        m_packs[i]->SetCountAndPrice(pack.count.ToIdleString(), pack.price, pack.purchasesLeft);
        // The listener keeps its own copy of the pack, as the render data may be gone by the time
        // of the tap. It is set anew with each change, so a tap sends what the tile shows.
        m_packs[i]->ResetListener([this, pack] { m_shop->Tell(m_shop->onCurrencyPackClicked, pack)(); });
    }
}

void ShopBoosterPacksSection::WireWidgets(ShopFullView& shop) {
    // Only the index is sent, so this can be wired once, before any data is there.
    for (size_t i = 0; i < m_packs.size(); ++i)
        m_packs[i]->ResetListener(shop.Tell(shop.onBoosterClicked, static_cast<int>(i)));
}

void ShopBoosterPacksSection::SetData(const ShopRenderData& data) {
    GetObject().SetActive(!data.boosterPacks.empty());
    for (size_t i = 0; i < std::min(m_packs.size(), data.boosterPacks.size()); ++i) {
        m_packs[i]->SetText(std::to_string(data.boosterPacks[i].price));
        // Labels are matched to packs by index, so m_countLabels needs an entry for every pack
        // shown.
        m_countLabels[i]->SetKey("#UI_SHOP_OF_EACH", {data.boosterPacks[i].count});
    }
}

void ShopFreebieComponent::WireWidgets(ShopFullView& shop) {
    m_panel->ResetListener(shop.Tell(shop.onFreebieClicked, m_panel->GetObject()));
    // The chance is a fraction: 0.25 would read 25%. Perk and skill share it.
    const std::string chance = FormatNumber(FreebieController::tokenChance * 100, "0") + "%";
    m_gemLabel->SetText(fmt::format("{}-{}", FreebieController::gemsMin, FreebieController::gemsMax));
    m_perkLabel->SetText(chance);
    m_skillLabel->SetText(chance);
}

void ShopFreebieComponent::SetData(const ShopRenderData& data) {
    m_panel->SetText(fmt::format("{}/{}", data.freebieCount, FreebieController::maxFreebie));
    m_panel->SetNotification(data.freebieCount > 0);
    m_timer->Initialize(data.nextFreebieIn);
}
