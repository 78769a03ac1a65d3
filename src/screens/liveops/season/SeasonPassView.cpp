/*
 * Shows a season as two tabs, one with its tasks and one with the reward track and the token
 * packs. Initialize fills both through UpdateView, then opens the tasks and scrolls to one that
 * can be claimed; later calls of UpdateView renew the contents and leave the chosen tab alone.
 * Taps change nothing here but the tab: they leave as events with the id of the task or the index
 * of the pack. The view reads all it shows from SeasonRenderData, whose functions the timers and
 * tiles go on asking later.
 */
#include "screens/liveops/season/SeasonPassView.h"

#include "core/IdleNotation.h"
#include "engine/ui/Slider.h"
#include "liveops/tasks/Task.h"
#include "presentation/widgets/UILocalizedText.h"
#include "presentation/widgets/UITimer.h"
#include "screens/liveops/season/SeasonPassRewardComponent.h"
#include "screens/liveops/season/SeasonRenderData.h"
#include "screens/liveops/shop/ShopCurrencyPackComponent.h"

#include <algorithm>

FIELDS(SeasonPassView, View, required(m_tasksToggle), required(m_passToggle), required(m_seasonIndexLabel),
       required(m_seasonTitleLabel), required(m_seasonTimer), required(m_tasksTab),
       required(m_taskTimerContainer), required(m_taskTimer), required(m_taskTemplate), required(m_passTab),
       required(m_activationPanel), required(m_passPurchaseButton), required(m_progressSlider),
       required(m_progressLabel), required(m_rewards), required(m_bonusTokensLabel),
       required(m_seasonPassTokensLabel), required(m_skillTokensLabel), required(m_packs),
       required(m_addVPButton), required(m_removeVPButton))

namespace {
// The tiers stand at even distances on the bar, whatever their points.
float PlaceOnBar(const BattlePassRenderData& track) {
    // Each tier but the last takes this share of the bar. With tiers at 100, 300 and 600, a player
    // with 200 points has passed the first (0.185) and is halfway to the second, so the bar stands
    // at 0.185 + 0.5 * 0.185 = 0.2775.
    constexpr float kStep = 0.185f;
    BigAmount from;
    float place = 0;
    for (size_t i = 0; i < track.tiers.size(); ++i) {
        const BigAmount& to = track.tiers[i].tierPoints;
        // The last tier takes whatever is left, so the bar is full exactly when its points are
        // reached.
        const float next = i + 1 < track.tiers.size() ? place + kStep : 1;
        // Points equal to a tier's count as reached and move on to the next stretch with a share
        // of 0. From the second tier on, the points are at least "from" here, so two tiers with
        // equal points are passed over and never divide by zero.
        if (track.victoryPoints < to) {
            const double share = ((track.victoryPoints - from) / (to - from)).ToDouble();
            return place + (next - place) * static_cast<float>(share);
        }
        from = to;
        place = next;
    }
    // All tiers are reached, or there are none.
    return 1;
}
}    // namespace

void SeasonPassView::WireWidgets() {
    View::WireWidgets();
    m_tabs.Assign(false, {m_tasksToggle, m_passToggle});
    const auto select = [this](bool isTasks) {
        return [this, isTasks](bool isOn) {
            // The toggle that goes off is ignored, so changing tabs plays one click and selects
            // once.
            if (!isOn) return;
            m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
            SelectTab(isTasks);
        };
    };
    m_tasksToggle->ResetToggleListener(select(true));
    m_passToggle->ResetToggleListener(select(false));

    ReSetButtonCallback(m_passPurchaseButton, Tell(onBuyPassClicked));
    ReSetButtonCallback(m_addVPButton, Tell(onAddVPClicked));
    ReSetButtonCallback(m_removeVPButton, Tell(onRemoveVPClicked));
    // The index bound here is the pack's place in shopPacks, so m_packs must keep the same order.
    for (size_t i = 0; i < m_packs.size(); ++i)
        m_packs[i]->ResetListener(Tell(onShopPackBuyClicked, static_cast<int>(i)));
}

void SeasonPassView::Initialize(const SeasonRenderData& data) {
    // Has to come first: ShowFirstClaimable searches the tiles that this creates.
    UpdateView(data);
    m_audioSystem->PostEvent(AudioEvent::UI_ORDERS_OPENED);
    m_tasksToggle->SetToggle(true);
    // Set directly too, so that the right tab shows even if the toggle was on already and reports
    // no change.
    SelectTab(true);
    ShowFirstClaimable();
}

void SeasonPassView::ShowFirstClaimable() {
    const TaskTileView* first = m_taskList.First([](const TaskTileView& tile) {
        const Task* task = tile.Data()->findTask();
        // Claimable means that the current stage is done but later ones or its reward still keep
        // the task from being finished. The task is looked up anew and is null once its season has
        // ended.
        return task && task->Completed() && !task->AllStagesCompleted();
    });
    auto& list = *m_taskTemplate->GetObject().GetAbove<ScrollView>();
    if (first)
        list.GlideTo(*first->GetObject().Get<Rectangle>(), 0);
    else
        list.SetScrolledShare({0, 1});
}

void SeasonPassView::SelectTab(bool isTasks) {
    m_tasksTab->SetActive(isTasks);
    m_passTab->SetActive(!isTasks);
}

void SeasonPassView::UpdateView(const SeasonRenderData& data) {
    m_seasonIndexLabel->SetKey("#SEASON_INDEX", {data.seasonIndex});
    m_seasonTitleLabel->SetText(data.seasonTitle);
    m_seasonTimer->Initialize(data.timeLeftTimerFunc);
    ShowTasks(data);
    ShowPass(data);
}

void SeasonPassView::ShowTasks(const SeasonRenderData& data) {
    m_taskTimerContainer->SetActive(data.nextTasksInTimerFunc != nullptr);
    m_taskTimer->Initialize(data.nextTasksInTimerFunc);
    // The tiles are built anew on each update, since the number of tasks may have changed.
    m_taskList.Shutdown();
    m_taskList.Initialize(m_taskTemplate, static_cast<int>(data.tasksRenderData.size()),
                          [&](TaskTileView& tile, int index) {
                              const auto& task = data.tasksRenderData[index];
                              // The handlers are put on the task's data before the tile is
                              // initialized with it. The claim also carries the tile's button, so
                              // the listener knows where on the screen it was tapped.
                              task->onClicked = Tell(onClaimTaskRewardClicked, task->id, tile.ButtonObject());
                              task->onGoClicked = Tell(onActionLinkClicked, task->id);
                              tile.InitWidgets(task, m_resourceLoader);
                          });
}

void SeasonPassView::ShowPass(const SeasonRenderData& data) {
    const BattlePassRenderData& track = data.passRenderData;
    m_activationPanel->SetActive(!track.passUnlocked);
    m_progressSlider->SetValue(PlaceOnBar(track));
    m_progressLabel->SetText(track.victoryPoints.ToIdleString2());
    // Widgets or tiers beyond the shorter list are left out. relicImages has one entry for each
    // tier, so the same bound covers it.
    for (size_t i = 0; i < std::min(m_rewards.size(), track.tiers.size()); ++i)
        m_rewards[i]->Initialize(track.tiers[i], data.relicImages[i], m_resourceLoader);
    m_bonusTokensLabel->SetText(track.victoryPoints.ToIdleString());
    m_seasonPassTokensLabel->SetText(idleNotation::Held(data.seasonPassTokens));
    m_skillTokensLabel->SetText(idleNotation::Held(data.skillTreeTokens));
    for (const BaseButton* button : {m_addVPButton, m_removeVPButton})
        button->GetObject().SetActive(data.debugEnabled);
    // The same bound by the shorter list as for the rewards above.
    for (size_t i = 0; i < std::min(m_packs.size(), data.shopPacks.size()); ++i) {
        const SeasonRenderData::Pack& pack = data.shopPacks[i];
        m_packs[i]->SetCountAndPrice(pack.count, pack.price, pack.purchasesLeft);
    }
}

void SeasonPassView::OnRelease() {
    m_taskList.Shutdown();
    // Releases what Initialize set up in the rewards, before the base class lets go of the view.
    for (SeasonPassRewardComponent* reward : m_rewards) reward->Shutdown();
    View::OnRelease();
}
