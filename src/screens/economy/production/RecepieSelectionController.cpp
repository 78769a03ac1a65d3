#include "screens/economy/production/RecepieSelectionController.h"

#include "economy/production/ItemProducer.h"
#include "presentation/ToastController.h"
#include "presentation/ViewProvider.h"

FIELDS(RecepieSelectionController, EntityController)

void RecepieSelectionController::Initialize(ItemProducer& producer, ItemType currentItemType,
                                            RecipeSelected recipeSelected) {
    EntityController::Initialize();
    m_itemProducer = &producer;
    m_currentItemType = currentItemType;
    m_recipeSelected = std::move(recipeSelected);
    m_viewProvider->GetView(this, &RecepieSelectionController::ViewReady);
}

void RecepieSelectionController::ViewReady(ViewPtr<RecepieSelectionView> view) {
    m_view = std::move(view);
    m_subscriptions.Listen(m_view->onBackButtonClicked, [this] { Shutdown(); });
    m_subscriptions.Listen(m_view->recepieClicked,
                           [this](const RecipeRenderData& recipe) { HandleRecipeClicked(recipe); });
    m_view->Initialize(m_renderDataFactory->Create(*m_itemProducer, m_currentItemType));
    m_view->SetViewActive(true);
}

void RecepieSelectionController::HandleRecipeClicked(const RecipeRenderData& recipe) {
    const ItemType type = recipe.itemType;
    if (recipe.unlocked) return type == m_currentItemType ? Shutdown() : m_recipeSelected(type);
    if (m_itemProducer->UnlockRecepie(type))
        m_view->ReInitialize(m_renderDataFactory->Create(*m_itemProducer, type));
    else
        m_toastController->ShowMessage("#TOAST_NO_COINS");
}

void RecepieSelectionController::Shutdown() {
    if (WasShutdown()) return;
    m_subscriptions.Clear();
    if (m_view) m_view->DeactivateAndRelease();
    m_view = nullptr;
    EntityController::Shutdown();
}
