#pragma once

#include "presentation/ViewOwner.h"
#include "screens/home/CustomPicker.h"
#include "screens/home/CustomSelectionView.h"

class ToastController;
struct HomeContext;

// Lets the player choose something on the map, step by step: a mine, then one of its ores. Meanwhile the home
// screen steps back. It is open for as long as a choice takes.
class HomeMapCustomSelectionController : public ViewOwner<CustomSelectionView> {
public:
    using Pickers = std::vector<std::shared_ptr<ICustomPicker>>;
    using Complete = std::function<void(const std::vector<PickResult>&)>;    // one result a picker

    using EntityController::Initialize;
    void Initialize(HomeContext& context) { m_homeContext = &context; }
    void Shutdown() override;    // leaves the home screen as it is

    void StartCustomSelection(std::shared_ptr<ICustomPicker> picker, Complete onComplete) {
        StartCustomSelection(Pickers{std::move(picker)}, std::move(onComplete));
    }
    void StartCustomSelection(Pickers pickers, Complete onComplete);
    void EndCustomSelection();    // nobody is told

private:
    void ShowData(CustomSelectionView& view) override;
    void HandleViewMissing() override { EndCustomSelection(); }
    void RunNextPicker();
    void HandlePicked(std::optional<PickResult> result);

    Injected<ToastController> m_toastController;

    HomeContext* m_homeContext = nullptr;
    Pickers m_pickers;
    size_t m_current = 0;
    std::vector<PickResult> m_results;
    Complete m_onComplete;

    HAS_FIELDS(HomeMapCustomSelectionController);
};
