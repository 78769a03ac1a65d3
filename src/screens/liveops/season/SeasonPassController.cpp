/*
 * Runs the season panel: it joins the view's clicks to the current season, the inventory and the
 * popups that follow. ShowData subscribes to both sides and then draws the first render data;
 * later changes go through UpdateView, which builds the data anew. The handlers use CurrentSeason
 * without a check, relying on ShowData to refuse a missing season and on onSeasonChanged to close
 * the panel. Claims change the season first and show the result afterwards.
 */
#include "screens/liveops/season/SeasonPassController.h"

#include "data/InventoryDomainController.h"
#include "liveops/season/Season.h"
#include "liveops/season/SeasonDomainController.h"
#include "presentation/MessageController.h"
#include "presentation/ToastController.h"
#include "presentation/currency/RewardFlight.h"
#include "presentation/sound/AudioSystem.h"
#include "screens/liveops/season/SeasonPassPurchase.h"
#include "screens/liveops/tutorial/ActionLinkExecutionController.h"
#include "screens/progression/chests/LootboxOpener.h"
#include "screens/progression/relics/RelicInfo.h"

FIELDS(SeasonPassController, EntityController)

void SeasonPassController::Initialize(HomeContext& home, Done onViewActive, Done onShutdown) {
    // Set before Open, because GoToTask dereferences it once the panel is in use.
    m_homeContext = &home;
    Open(std::move(onViewActive), std::move(onShutdown));
}

void SeasonPassController::ShowData(SeasonPassView& view) {
    // Without a season the panel closes before it subscribes or draws anything.
    if (!m_seasonDC->CurrentSeason()) return Shutdown();
    m_subscriptions.Listen(m_seasonDC->onSeasonChanged, [this] { Shutdown(); });
    m_subscriptions.Listen(m_seasonDC->onNewTasks, [this] { UpdateView(); });
    m_subscriptions.Listen(m_seasonDC->onPassPurchased,
                           [this](const Currency& paid) { HandlePassPurchased(paid); });
    m_subscriptions.Listen(view.onClaimTaskRewardClicked,
                           [this](int task, const Object& button) { ClaimTaskReward(task, button); });
    m_subscriptions.Listen(view.onActionLinkClicked, [this](int task) { GoToTask(task); });
    m_subscriptions.Listen(view.onBuyPassClicked, [this] {
        m_entityControllerFactory->Create<SeasonPassPurchaseController>()->Initialize();
    });
    m_subscriptions.Listen(view.onShopPackBuyClicked, [this](int index) { AskToBuyPack(index); });
    m_subscriptions.Listen(view.onAddVPClicked, [this] { AddVictoryPoints(); });
    m_subscriptions.Listen(view.onRemoveVPClicked, [this] { RemoveVictoryPoints(); });
    view.Initialize(GetRenderData());
}

SeasonRenderData SeasonPassController::GetRenderData() {
    SeasonRenderData data = m_renderDataFactory->Create();
    std::vector<PassRewardTierRenderData>& tiers = data.passRenderData.tiers;
    // The factory's data has no link to this controller, so the claim handlers are put in here, on
    // each rebuild. The index is captured by value and doubles as the tier number, which means the
    // order of tiers must match the season's.
    for (int i = 0; i < static_cast<int>(tiers.size()); ++i) {
        tiers[i].freeRewardRenderData.onButtonClick = WhileHere([this, i](auto&&) { ClaimFreeReward(i); });
        tiers[i].passRewardRenderData.onButtonClick = WhileHere([this, i](auto&&) { ClaimPassReward(i); });
    }
    return data;
}

void SeasonPassController::ClaimTaskReward(int task, const Object& button) {
    Season& season = *m_seasonDC->CurrentSeason();
    // An empty result means nothing was paid out, so there is neither a flight nor a redraw.
    const std::optional<Currency> paid = season.ClaimReward(season.GetTask(task));
    if (!paid) return;
    // The button goes along with the reward, unlike in HandlePassPurchased, where no object is
    // given.
    m_rewardFlight->Show({*paid}, &button);
    UpdateView();
}

void SeasonPassController::GoToTask(int id) {
    // An id that finds no task is ignored.
    if (const Task* task = m_seasonDC->CurrentSeason()->GetTask(id))
        m_actionLinkExecutionController->Start(*m_homeContext, task->GetActionLink());
}

void SeasonPassController::ClaimFreeReward(int tier) {
    Season& season = *m_seasonDC->CurrentSeason();
    // A claim that fails, for example because the tier isn't reached, turns the click into a look
    // at the relic; for other rewards ShowRelic does nothing.
    if (season.ClaimFreeReward(tier))
        ShowClaimed(season.FreeReward(tier));
    else
        ShowRelic(season.FreeReward(tier), "");
}

void SeasonPassController::ClaimPassReward(int tier) {
    Season& season = *m_seasonDC->CurrentSeason();
    // Tiers up to the current one count as reached: at current tier 4, tier 3 is and tier 5 is
    // not. Without the pass, a click on tier 3 brings the toast about activating it, while one on
    // tier 5 shows the relic, if there is one, with the line that the pass is required.
    const bool isReached = tier <= season.GetRewardTable().GetCurrentTier(season.VictoryPoints());
    if (season.ClaimPassReward(tier))
        ShowClaimed(season.PassReward(tier));
    else if (isReached && !season.PassPurchased())
        m_toastController->ShowMessage("#SEASON_ACTIVATE_PASS_TO_COLLECT");
    else
        ShowRelic(season.PassReward(tier), season.PassPurchased() ? "" : "#SEASON_PASS_REQUIRED");
}

void SeasonPassController::ShowRelic(const RewardPtr& reward, const std::string& extraLine) {
    // The cast gives null for other kinds of reward and for an empty pointer, so callers may pass
    // any reward without asking first.
    if (const auto* relic = dynamic_cast<const RelicReward*>(reward.get()))
        m_entityControllerFactory->Create<RelicInfoController>()->Initialize(relic->relicId, extraLine);
}

void SeasonPassController::ShowClaimed(const RewardPtr& reward) {
    if (dynamic_cast<const RelicReward*>(reward.get())) {
        m_audioSystem->PostEvent(AudioEvent::SLOTS_BETTER_REWARD_ACQUIRED);
        ShowRelic(reward, "");    // behind the toast
    }
    m_toastController->ShowMessage("#SEASON_REWARD_CLAIMED", true);
    // The season has changed by now, so the tiers are drawn again with their new state.
    UpdateView();
}

void SeasonPassController::HandlePassPurchased(const Currency& paid) {
    UpdateView();
    // A purchase may come with no currency, and then there is nothing to fly.
    if (paid.quantity > 0) m_rewardFlight->Show({paid});
}

void SeasonPassController::AskToBuyPack(int index) {
    // The price and picture are read afresh at the click; at() throws if the index is outside the
    // packs.
    const SeasonRenderData::Pack pack = m_renderDataFactory->Create().shopPacks.at(index);
    if (!m_inventoryDC->Has(CurrencyType::SeasonPassToken, pack.price))
        return m_toastController->ShowMessage("#TOAST_NO_SEASONTOKEN");
    // The stall goes on from season to season, this panel doesn't.
    const auto buy = [index, seasons = m_seasonDC.get(), chests = m_lootboxOpener.get(),
                      flight = m_rewardFlight.get(), update = WhileHere([this] { UpdateView(); })] {
        // The purchase happens after the player agrees, and may still fail despite the token check
        // above; false tells the question so.
        const auto purchase = seasons->BuyPack(index);
        if (!purchase) return false;
        // A pack gives either a chest, which goes to the opener, or currency, which flies if its
        // quantity is above zero.
        if (purchase->chest) {
            chests->Open({*purchase->chest});
        } else {
            if (purchase->currency.quantity > 0) flight->Show({purchase->currency});
            update();
        }
        return true;
    };
    m_messageController->AskToBuy({{pack.picture, pack.count}}, "#SEASON_CONFIRM_PURCHASE", pack.price, buy);
}

void SeasonPassController::AddVictoryPoints() {
    constexpr int kPoints = 20;
    // Tokens and victory points both rise by 20, so one click helps to test the stall and the
    // tiers.
    m_inventoryDC->AddCurrency(CurrencyType::SeasonPassToken, kPoints);
    m_seasonDC->CurrentSeason()->_debugAddVictoryPoints(kPoints);
    UpdateView();
}

void SeasonPassController::RemoveVictoryPoints() {
    constexpr CurrencyType kToken = CurrencyType::SeasonPassToken;
    Season& season = *m_seasonDC->CurrentSeason();
    // The amount removed is the whole balance, which leaves no tokens; the points below are
    // emptied the same way.
    m_inventoryDC->RemoveCurrency(kToken, m_inventoryDC->GetCurrencyQuantity(kToken),
                                  CurrencySpendReason::Undefined);
    season._debugRemoveVictoryPoints(season.VictoryPoints());
    UpdateView();
}
