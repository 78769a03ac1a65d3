/*
 * Runs the choice of a recipe for one producer: it hands the view its data, passes a known recipe
 * to the caller's callback and tries to unlock an unknown one. An unlock or a change of the stat
 * modifiers builds the data anew and puts it into the open view.
 */
#include "screens/economy/production/RecepieSelectionController.h"

#include "economy/production/ItemProducer.h"
#include "economy/production/ItemProductionDomainController.h"
#include "presentation/ToastController.h"
#include "presentation/ViewEventController.h"
#include "screens/developer/DeveloperCommand.h"

FIELDS(RecepieSelectionController, EntityController)

void RecepieSelectionController::Initialize(ItemProducer& producer, ItemType currentItemType,
                                            RecipeSelected recipeSelected) {
    m_itemProducer = &producer;
    m_currentItemType = currentItemType;
    m_recipeSelected = std::move(recipeSelected);
    // ShowData reads the three fields above, so they are set before the popup opens.
    Open();
}

void RecepieSelectionController::ShowData(RecepieSelectionView& view) {
    m_subscriptions.Listen(view.recepieClicked,
                           [this](const RecipeRenderData& recipe) { HandleRecipeClicked(recipe); });
    m_subscriptions.Listen(m_viewEventController->OnStatModifiersUpdated, [this] { UpdateView(); });
    view.Initialize(m_renderDataFactory->Create(*m_itemProducer, m_currentItemType));
}

void RecepieSelectionController::UpdateView() {
    m_view->ReInitialize(m_renderDataFactory->Create(*m_itemProducer, m_currentItemType));
}

void RecepieSelectionController::HandleRecipeClicked(const RecipeRenderData& recipe) {
    const ItemType type = recipe.itemType;
    // A known recipe ends here: the one already in the slot just closes the popup, another goes to
    // the callback.
    if (recipe.unlocked) return type == m_currentItemType ? Shutdown() : m_recipeSelected(type);
    // UpdateView makes the view replace its recipes, so the recipe reference must not be read
    // after it.
    if (m_itemProducer->UnlockRecepie(type))
        UpdateView();
    else
        m_toastController->ShowMessage("#TOAST_NO_COINS");
}

static const DeveloperCommand kOpenRecepieSelection(
    "open RecepieSelection", "the recipes of the Refinery or the Constructor",
    [](Services& game, ItemProducerType type) -> std::string {
        ItemProducer* producer = game.Get<ItemProductionDomainController>().GetProducer(type);
        if (!producer) return "it makes nothing";
        const auto popup = game.Get<EntityControllerFactory>().Create<RecepieSelectionController>();
        // Undefined matches no real item, so a known recipe goes to the callback. That captures a
        // bare pointer, so the controller doesn't own itself through the callback it stores.
        popup->Initialize(*producer, ItemType::Undefined,
                          [popup = popup.get()](ItemType) { popup->Shutdown(); });
        return "";
    });
