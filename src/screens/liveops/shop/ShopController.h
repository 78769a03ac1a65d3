#pragma once

#include "data/definitions/CampaignDefinition.h"
#include "presentation/ShownTime.h"
#include "presentation/ViewOwner.h"
#include "screens/liveops/shop/ShopFullView.h"
#include "screens/liveops/shop/ShopGemSales.h"
#include "screens/liveops/shop/ShopGifts.h"
#include "screens/liveops/shop/ShopRenderData.h"
#include "screens/liveops/shop/roulette/ShopRouletteSpins.h"

class CampaignDomainController;
class CoroutineController;
class EventNotifierSystem;
class OfferControllerProvider;
class RenderController;
class ViewEventController;

// Runs the shop: shows it anew after everything that changes it, and leads on to offers and chests. What
// costs gems, what costs nothing and the roulette have helpers of their own.
class ShopController : public ScreenOwner<ShopFullView> {
public:
    struct TransitionData : IActivityTransitionData {
        ShopSection section = ShopSection::Undefined;    // to begin with
        // A chest was opened from here: the way back leads to its popup, before the list as it stood.
        std::optional<int> selectedLootboxIndex;
        float scrollPosition = 1;    // 1 is the top
    };

    void Initialize(const EntranceData& data);
    void Shutdown() override;
    EntranceData GetActivityEntranceData() const override { return m_transitionData; }

private:
    void ShowData(ShopFullView& view) override;
    void Show(ShopFullView& view, Done onActive) override;
    void ListenToRules();
    void UpdateView();
    void ShowWhatWasAskedFor();

    void HandlePurchaseBuildingClicked(const BuildingShopTileRenderData& building);
    void ShowLootbox(int lootboxId, bool immediate);

    Injected<AdDomainController> m_adDC;
    Injected<BoostersDomainController> m_boostersDC;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<CoroutineController> m_coroutineController;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<EventNotifierSystem> m_eventNotifier;
    Injected<LootboxDomainController> m_lootboxDC;
    Injected<OfferControllerProvider> m_offerControllerProvider;
    Injected<OffersDomainController> m_offersDC;
    Injected<RenderController> m_renderController;
    Injected<ShopDomainController> m_shopDC;
    Injected<ShopRenderData::Factory> m_renderDataFactory;
    Injected<ToastController> m_toastController;
    Injected<ViewEventController> m_viewEventController;

    ShopGemSales m_gemSales;
    ShopGifts m_gifts;
    ShopRouletteSpins m_rouletteSpins;
    std::shared_ptr<TransitionData> m_transitionData;    // the way back leads here with it
    ShownTime m_eventTime, m_chestTime;

    HAS_FIELDS(ShopController);
};
