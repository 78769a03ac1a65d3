#pragma once

#include "presentation/PopupView.h"
#include "presentation/widgets/ScrollListProvider.h"
#include "screens/economy/production/RecipeSelectionRenderData.h"
#include "screens/economy/production/RecipeTileView.h"

class SessionPrefs;

// The recipes of a producer, with the chosen one in large. It shows what is known and the next one to learn.
class RecepieSelectionView : public PopupView {
public:
    void Initialize(const RecipeSelectionRenderData& data);
    void ReInitialize(const RecipeSelectionRenderData& data);    // of the same recipes

    Object* GetChildObjectByName(std::string_view name) override;    // recipes as well: "RECIPE:CopperBar"

    Event<const RecipeRenderData&> recepieClicked;    // start it, or learn it

protected:
    void WireWidgets() override;
    void Update() override;
    void OnRelease() override;

private:
    void FilterRecipes();
    void HandleItemClicked(int index);
    void ShowSelected();
    void ScrollToTopForAnother(ItemProducerType producer);

    Injected<SessionPrefs> m_sessionPrefs;
    UILocalizedText* m_title = nullptr;
    ScrollView* m_scrollRect = nullptr;
    RecipeTileView* m_recipeTemplate = nullptr;
    Object* m_noSelectionPanel = nullptr;
    Object* m_recipeLockedMark = nullptr;
    RecipeTileView* m_selectedRecipeTile = nullptr;
    BaseButton* m_unlockButton = nullptr;
    BaseButton* m_startProductionButton = nullptr;

    ScrollListProvider<RecipeTileView> m_recipeList;
    std::vector<std::shared_ptr<RecipeRenderData>> m_recipes;
    int m_selectedRecipeIndex = -1;    // none

    HAS_FIELDS(RecepieSelectionView);
};
