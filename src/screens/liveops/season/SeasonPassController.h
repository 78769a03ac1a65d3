#pragma once

#include "presentation/ViewOwner.h"
#include "screens/liveops/season/SeasonPassView.h"
#include "screens/liveops/season/SeasonRenderData.h"

class AnimatedCurrencyController;
class LootboxDomainController;
class MessageController;
class ToastController;

// The panel of the season. It goes when the season does.
class SeasonPassController : public PanelOwner<SeasonPassView> {
public:
    void Initialize(Done onViewActive, Done onShutdown) {
        Open(std::move(onViewActive), std::move(onShutdown));
    }

private:
    void ShowData(SeasonPassView& view) override;
    void ShowNewData(SeasonPassView&) override { UpdateView(); }    // its tab stays
    SeasonRenderData GetRenderData();
    void UpdateView() { m_view->UpdateView(GetRenderData()); }

    void ClaimTaskReward(int task);
    void ClaimFreeReward(int tier);
    void ClaimPassReward(int tier);
    void ShowClaimed();
    void HandlePassPurchased(const Currency& paid);
    void AskToBuyPack(int index);
    void BuyPack(int index);
    void AddVictoryPoints();
    void RemoveVictoryPoints();

    Injected<AnimatedCurrencyController> m_animatedCurrencyController;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<LootboxDomainController> m_lootboxDC;
    Injected<MessageController> m_messageController;
    Injected<SeasonDomainController> m_seasonDC;
    Injected<SeasonRenderData::Factory> m_renderDataFactory;
    Injected<ToastController> m_toastController;

    HAS_FIELDS(SeasonPassController);
};
