/*
 * Runs a list of pickers one after another and hands their results to a single callback. A start
 * suspends scene interaction and opens the view; once the view is shown, a result moves m_current
 * on until it equals the number of pickers. With two pickers it goes 0, 1, 2, and at 2 the
 * callback runs. Completion, cancelling and an empty pick leave through EndCustomSelection, which
 * resumes the scene.
 */
#include "screens/home/HomeMapCustomSelectionController.h"

#include "presentation/ToastController.h"
#include "screens/home/HomeContext.h"
#include "screens/home/SceneInteractionSuspender.h"

FIELDS(HomeMapCustomSelectionController, EntityController)

void HomeMapCustomSelectionController::StartCustomSelection(Pickers pickers, Complete onComplete) {
    EndCustomSelection();
    m_homeContext->SceneInteractionSuspender->Suspend();
    m_pickers = std::move(pickers);
    m_current = 0;
    m_results.clear();
    m_onComplete = std::move(onComplete);
    Open();
}

void HomeMapCustomSelectionController::ShowData(CustomSelectionView& view) {
    m_subscriptions.Listen(view.onCancelClicked, [this] { EndCustomSelection(); });
    RunNextPicker();
}

void HomeMapCustomSelectionController::RunNextPicker() {
    if (m_current == m_pickers.size()) {
        // Locals keep the callback and its results intact even if the callback changes this
        // controller's state.
        const Complete onComplete = std::move(m_onComplete);
        const std::vector<PickResult> results = std::move(m_results);
        m_pickers.clear();
        onComplete(results);
        return EndCustomSelection();
    }
    const std::shared_ptr<ICustomPicker> picker = m_pickers[m_current];
    m_view->SetMessage(picker->Message());
    picker->Start(
        m_results,
        [this](std::string_view reasonKey) { m_toastController->ShowMessage(std::string(reasonKey)); },
        [this](std::optional<PickResult> result) { HandlePicked(result); });
}

void HomeMapCustomSelectionController::HandlePicked(std::optional<PickResult> result) {
    if (!result) return EndCustomSelection();
    m_results.push_back(*result);
    ++m_current;
    RunNextPicker();
}

void HomeMapCustomSelectionController::EndCustomSelection() {
    if (!IsOpen()) return;
    // Taken out first, because Shutdown clears m_pickers and the running one is cancelled only
    // afterwards. Nothing is cancelled without a view, or once m_current has passed the last
    // picker.
    const Pickers pickers = std::exchange(m_pickers, {});
    const bool isPicking = m_view && m_current < pickers.size();
    Shutdown();
    if (isPicking) pickers[m_current]->Cancel();
    m_homeContext->SceneInteractionSuspender->Resume();
}

void HomeMapCustomSelectionController::Shutdown() {
    m_pickers.clear();
    ViewOwner::Shutdown();
}
