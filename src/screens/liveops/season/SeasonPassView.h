/*
 * Declares the season screen: a view that is given finished render data and answers with events.
 * Initialize is called once on opening, UpdateView whenever the data has changed. The widget
 * pointers are filled from outside through the declared fields and are required, so the methods
 * use them without a null check.
 */
#pragma once

#include "presentation/View.h"
#include "presentation/widgets/BaseToggle.h"
#include "presentation/widgets/ScrollListProvider.h"
#include "screens/liveops/tasks/TaskTileView.h"

class SeasonPassRewardComponent;
class ShopCurrencyPackComponent;
class UITimer;
struct SeasonRenderData;

// The season's two sheets: what to do for its tokens, and what they bring.
class SeasonPassView : public View {
public:
    int DefaultDepth() const override { return 100; }
    void Initialize(const SeasonRenderData& data);    // opens on the tasks
    // Renews both tabs whichever is in front, without a sound and without changing the tab.
    void UpdateView(const SeasonRenderData& data);

    Event<int, const Object&> onClaimTaskRewardClicked;    // id of the task, and the button
    Event<int> onActionLinkClicked;                        // id of the task
    Event<> onBuyPassClicked;
    // The index counts from 0 and follows the order of shopPacks in the render data.
    Event<int> onShopPackBuyClicked;              // place in the stall
    Event<> onAddVPClicked, onRemoveVPClicked;    // developers only

protected:
    void WireWidgets() override;
    void OnRelease() override;

private:
    void SelectTab(bool isTasks);
    // Needs the tiles of m_taskList, so it may run only after ShowTasks.
    void ShowFirstClaimable();
    void ShowTasks(const SeasonRenderData& data);
    void ShowPass(const SeasonRenderData& data);

    BaseToggle* m_tasksToggle = nullptr;
    BaseToggle* m_passToggle = nullptr;
    BaseToggleGroup m_tabs;
    UILocalizedText* m_seasonIndexLabel = nullptr;
    UILocalizedText* m_seasonTitleLabel = nullptr;
    UITimer* m_seasonTimer = nullptr;

    Object* m_tasksTab = nullptr;
    // Hidden when the data has no function for the next tasks.
    Object* m_taskTimerContainer = nullptr;
    UITimer* m_taskTimer = nullptr;
    // The list makes its tiles from this one; its scroll view is also found by way of it.
    TaskTileView* m_taskTemplate = nullptr;
    // Shut down before each new filling and on release.
    ScrollListProvider<TaskTileView> m_taskList;

    Object* m_passTab = nullptr;
    Object* m_activationPanel = nullptr;    // until the pass is bought
    BaseButton* m_passPurchaseButton = nullptr;
    Slider* m_progressSlider = nullptr;
    UILocalizedText* m_progressLabel = nullptr;
    // One for each tier, in the order of the track.
    std::vector<SeasonPassRewardComponent*> m_rewards;
    UILocalizedText* m_bonusTokensLabel = nullptr;
    UILocalizedText* m_seasonPassTokensLabel = nullptr;
    UILocalizedText* m_skillTokensLabel = nullptr;
    // In the order of the stall; the index goes out with the event.
    std::vector<ShopCurrencyPackComponent*> m_packs;
    BaseButton* m_addVPButton = nullptr;
    BaseButton* m_removeVPButton = nullptr;

    HAS_FIELDS(SeasonPassView);
};
