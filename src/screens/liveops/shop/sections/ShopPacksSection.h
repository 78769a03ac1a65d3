/*
 * Shop sections for things bought in packs and for a small present. Each gets the whole shop view
 * through WireWidgets and its content through SetData, which the base class's Show calls only when
 * the campaign has the section.
 */
#pragma once

#include "screens/liveops/shop/sections/ShopSectionView.h"

class BaseButton;
class ShopCurrencyPackComponent;
class UILocalizedText;
class UITimer;

// Packs of currencies for gems.
class ShopPacksSection : public ShopSectionView {
public:
    // Only the address is kept, so the shop view has to live as long as taps can still be told
    // through it.
    void WireWidgets(ShopFullView& shop) override { m_shop = &shop; }

private:
    void SetData(const ShopRenderData& data) override;

    std::vector<ShopCurrencyPackComponent*> m_packs;
    // Null until WireWidgets has run, which therefore has to come before the first Show.
    ShopFullView* m_shop = nullptr;

    HAS_FIELDS(ShopPacksSection);
};

// Three boosters at once, so many of each.
class ShopBoosterPacksSection : public ShopSectionView {
public:
    void WireWidgets(ShopFullView& shop) override;

private:
    void SetData(const ShopRenderData& data) override;

    std::vector<BaseButton*> m_packs;
    std::vector<UILocalizedText*> m_countLabels;

    HAS_FIELDS(ShopBoosterPacksSection);
};

// A small present: a few gems, perhaps a token.
class ShopFreebieComponent : public ShopSectionView {
public:
    void WireWidgets(ShopFullView& shop) override;

private:
    void SetData(const ShopRenderData& data) override;

    BaseButton* m_panel = nullptr;
    UILocalizedText* m_gemLabel = nullptr;
    UILocalizedText* m_perkLabel = nullptr;
    UILocalizedText* m_skillLabel = nullptr;
    UITimer* m_timer = nullptr;

    HAS_FIELDS(ShopFreebieComponent);
};
