#pragma once

#include "presentation/EntityController.h"
#include "screens/home/CustomPicker.h"
#include "screens/home/CustomSelectionView.h"

class ToastController;
class ViewProvider;
struct HomeContext;

// Lets the player choose something on the map, step by step: a mine, then one of its ores. Meanwhile the home
// screen steps back.
class HomeMapCustomSelectionController : public EntityController {
public:
    using Pickers = std::vector<std::shared_ptr<ICustomPicker>>;
    using Complete = std::function<void(const std::vector<PickResult>&)>;    // one result a picker

    void Initialize(HomeContext& context);
    void Shutdown() override;

    void StartCustomSelection(std::shared_ptr<ICustomPicker> picker, Complete onComplete) {
        StartCustomSelection(Pickers{std::move(picker)}, std::move(onComplete));
    }
    void StartCustomSelection(Pickers pickers, Complete onComplete);
    void EndCustomSelection();    // nobody is told

private:
    void ViewReady(ViewPtr<CustomSelectionView> view);
    void RunNextPicker();
    void HandlePicked(std::optional<PickResult> result);

    Injected<ToastController> m_toastController;
    Injected<ViewProvider> m_viewProvider;

    HomeContext* m_homeContext = nullptr;
    ViewPtr<CustomSelectionView> m_view;
    Pickers m_pickers;    // none: nothing is being chosen
    size_t m_current = 0;
    std::vector<PickResult> m_results;
    Complete m_onComplete;

    HAS_FIELDS(HomeMapCustomSelectionController);
};
