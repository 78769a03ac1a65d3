/*
 * Declares the controller that keeps the season panel in step with the season. Whatever happens,
 * the view gets a complete new SeasonRenderData through UpdateView, so no part of the panel has to
 * be patched by hand.
 */
#pragma once

#include "presentation/ViewOwner.h"
#include "screens/liveops/season/SeasonPassView.h"
#include "screens/liveops/season/SeasonRenderData.h"

class ActionLinkExecutionController;
class LootboxOpener;
class MessageController;
class RewardFlight;
class ToastController;
struct HomeContext;

// The panel of the season. It goes when the season does.
class SeasonPassController : public PanelOwner<SeasonPassView> {
public:
    // Keeps a pointer to home, so it must outlive the panel.
    void Initialize(HomeContext& home, Done onViewActive, Done onShutdown);

private:
    void ShowData(SeasonPassView& view) override;
    void ShowNewData(SeasonPassView&) override { UpdateView(); }    // its tab stays
    // Adds the claim handlers to the factory's data; drawing data taken straight from the factory
    // would leave the tier buttons without them.
    SeasonRenderData GetRenderData();
    // Needs m_view, so it may run only while the panel has one.
    void UpdateView() { m_view->UpdateView(GetRenderData()); }

    void ClaimTaskReward(int task, const Object& button);
    void GoToTask(int id);
    void ClaimFreeReward(int tier);
    void ClaimPassReward(int tier);
    // Does nothing unless the reward is a relic.
    void ShowRelic(const RewardPtr& reward, const std::string& extraLine);
    void ShowClaimed(const RewardPtr& reward);
    void HandlePassPurchased(const Currency& paid);
    void AskToBuyPack(int index);
    void AddVictoryPoints();
    void RemoveVictoryPoints();

    Injected<ActionLinkExecutionController> m_actionLinkExecutionController;
    Injected<AudioSystem> m_audioSystem;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<LootboxOpener> m_lootboxOpener;
    Injected<MessageController> m_messageController;
    Injected<RewardFlight> m_rewardFlight;
    Injected<SeasonDomainController> m_seasonDC;
    Injected<SeasonRenderData::Factory> m_renderDataFactory;
    Injected<ToastController> m_toastController;

    // Not owned; null until Initialize.
    HomeContext* m_homeContext = nullptr;

    HAS_FIELDS(SeasonPassController);
};
