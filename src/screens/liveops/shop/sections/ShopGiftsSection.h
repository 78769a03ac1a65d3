#pragma once

#include "screens/liveops/shop/sections/ShopSectionView.h"

class BaseButton;
class PropertyValuesArray;
class UILocalizedText;
class UITimer;

// Tokens for the wheel: some for nothing and some for an ad, a few times a day.
class ShopSpinGiftsSection : public ShopSectionView {
public:
    void WireWidgets(ShopFullView& shop) override;

private:
    void SetData(const ShopRenderData& data) override;

    std::vector<UILocalizedText*> m_countLabels;
    UILocalizedText* m_spinTokensFreeLabel = nullptr;
    UITimer* m_spinTokensFreeTimer = nullptr;
    BaseButton* m_spinTokensFreeClaimButton = nullptr;
    UILocalizedText* m_spinTokensAdLabel = nullptr;
    UITimer* m_spinTokensAdTimer = nullptr;
    BaseButton* m_spinTokensWatchAdButton = nullptr;
    BaseButton* m_spinTokensNoAdButton = nullptr;    // in its place, with the Quiet Den

    HAS_FIELDS(ShopSpinGiftsSection);
};

// The drum in which valor gathers, and how it comes to that.
class ShopValorSection : public ShopSectionView {
public:
    void WireWidgets(ShopFullView& shop) override;

private:
    void SetData(const ShopRenderData& data) override;

    PropertyValuesArray* m_properties = nullptr;
    UILocalizedText* m_valorGeneratedLabel = nullptr;
    BaseButton* m_valorClaimButton = nullptr;

    HAS_FIELDS(ShopValorSection);
};

// Boosters for ads, or once in a while for those who have no ads.
class ShopBoostersSection : public ShopSectionView {
public:
    void WireWidgets(ShopFullView& shop) override;

private:
    void SetData(const ShopRenderData& data) override;

    Object* m_boosterAdsBlock = nullptr;
    UILocalizedText* m_orcBoosterAdsLabel = nullptr;
    BaseButton* m_orcBoosterWatchAdButton = nullptr;
    UILocalizedText* m_productionBoosterAdsLabel = nullptr;
    BaseButton* m_productionBoosterWatchAdButton = nullptr;

    Object* m_boosterNoAdsBlock = nullptr;
    std::vector<UILocalizedText*> m_dailyCountLabels;
    UILocalizedText* m_dailyBoostersClaimedLabel = nullptr;
    Object* m_dailyBoostersReset = nullptr;
    UITimer* m_dailyBoostersResetTimer = nullptr;
    BaseButton* m_dailyBoostersClaimButton = nullptr;

    HAS_FIELDS(ShopBoostersSection);
};
