#pragma once

#include "data/definitions/CampaignDefinition.h"
#include "liveops/offers/OfferDefinition.h"
#include "presentation/HudView.h"

class CampaignDomainController;
class ScrollView;
class ShopOffersSection;
class ShopRouletteSection;
class ShopSectionView;
struct BuildingShopTileRenderData;
struct CurrencyPack;
struct LootboxRenderData;
struct PremiumCurrencyShopItemRenderData;
struct ShopRenderData;

// The shop: a stall with a long list of sections, each of which shows and wires itself.
class ShopFullView : public HudView {
public:
    void LoadRequiredAssets(Done onLoaded) override;

    void SetData(const ShopRenderData& data);    // the list stays where it stands
    // Once the list has its full length, perhaps at once: offers have to be loaded.
    void WhenContentReady(Done onReady);

    // The strip comes to rest on this prize; nothing can be tapped meanwhile.
    void ShowRoulette(int prizeIndex, Done onStopped);

    void ScrollToSection(ShopSection section);
    float GetScrollPosition() const;    // 1 is the top
    void SetNormalizedPosition(float position);

    Event<const PremiumCurrencyShopItemRenderData&> onShopItemClicked;
    Event<const BuildingShopTileRenderData&> onBuyBuildingClicked;
    Event<OfferType> onOfferClicked;
    Event<const LootboxRenderData&> onLootboxClicked;
    Event<const LootboxRenderData&> onLootboxInactiveClicked;
    Event<const CurrencyPack&> onCurrencyPackClicked;
    Event<int> onBoosterClicked;    // which pack of boosters
    Event<int> onGemUpgradeClicked;
    Event<> onSpinClicked;
    Event<> onHardSpinClicked;    // for gems
    Event<> onOrcBoosterWatchAdClicked;
    Event<> onProductionBoosterWatchAdClicked;
    // What brings gifts at once tells of its button, from which they fly.
    Event<const Object&> onFreebieClicked;
    Event<const Object&> onSpinTokensFreeClaimClicked;
    Event<const Object&> onSpinTokensWatchAdClicked;
    Event<const Object&> onValorClaimClicked;
    Event<const Object&> onDailyBoostersClaimClicked;

protected:
    void WireWidgets() override;
    void OnRelease() override;

private:
    std::vector<ShopSectionView*> Sections() const;

    ScrollView* m_scrollRect = nullptr;
    Object* m_springSale = nullptr;
    ShopOffersSection* m_offers = nullptr;
    ShopRouletteSection* m_roulette = nullptr;

    Injected<CampaignDomainController> m_campaignDC;

    HAS_FIELDS(ShopFullView);
};
