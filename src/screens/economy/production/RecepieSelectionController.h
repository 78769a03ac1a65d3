#pragma once

#include "presentation/ViewOwner.h"
#include "screens/economy/production/RecepieSelectionView.h"

class ToastController;
class ViewEventController;

// Asks what a furnace or workbench shall make, and teaches recipes for coins.
class RecepieSelectionController : public ViewOwner<RecepieSelectionView> {
public:
    // The callback sees to the shutdown.
    using RecipeSelected = std::function<void(ItemType)>;
    void Initialize(ItemProducer& producer, ItemType currentItemType, RecipeSelected recipeSelected);

private:
    void ShowData(RecepieSelectionView& view) override;
    void UpdateView();
    void HandleRecipeClicked(const RecipeRenderData& recipe);

    Injected<RecipeSelectionRenderData::Factory> m_renderDataFactory;
    Injected<ToastController> m_toastController;
    Injected<ViewEventController> m_viewEventController;
    ItemProducer* m_itemProducer = nullptr;
    ItemType m_currentItemType = ItemType::Undefined;    // in the slot now
    RecipeSelected m_recipeSelected;

    HAS_FIELDS(RecepieSelectionController);
};
