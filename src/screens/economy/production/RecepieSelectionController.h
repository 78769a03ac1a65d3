#pragma once

#include "presentation/EntityController.h"
#include "screens/economy/production/RecepieSelectionView.h"

class ToastController;
class ViewProvider;

// Asks what a furnace or workbench shall make, and teaches recipes for coins.
class RecepieSelectionController : public EntityController {
public:
    // The callback sees to the shutdown.
    using RecipeSelected = std::function<void(ItemType)>;
    void Initialize(ItemProducer& producer, ItemType currentItemType, RecipeSelected recipeSelected);
    void Shutdown() override;

private:
    void ViewReady(ViewPtr<RecepieSelectionView> view);
    void HandleRecipeClicked(const RecipeRenderData& recipe);

    Injected<RecipeSelectionRenderData::Factory> m_renderDataFactory;
    Injected<ToastController> m_toastController;
    Injected<ViewProvider> m_viewProvider;
    ViewPtr<RecepieSelectionView> m_view;
    ItemProducer* m_itemProducer = nullptr;
    ItemType m_currentItemType = ItemType::Undefined;    // in the slot now
    RecipeSelected m_recipeSelected;

    HAS_FIELDS(RecepieSelectionController);
};
