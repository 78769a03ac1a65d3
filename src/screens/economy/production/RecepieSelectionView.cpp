/*
 * Lets the player pick a recipe from a list and shows the pick in large, with a button to start or
 * unlock it. The index of the pick in m_recipes ties the parts together: a click moves it,
 * ShowSelected redraws from it, and the buttons raise the event for it. ReInitialize swaps the
 * data and keeps the pick.
 */
#include "screens/economy/production/RecepieSelectionView.h"

#include "core/SessionPrefs.h"
#include "engine/scene/FieldPath.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"

#include <algorithm>

FIELDS(RecepieSelectionView, PopupView, required(m_title), required(m_scrollRect), required(m_recipeTemplate),
       required(m_noSelectionPanel), required(m_recipeLockedMark), required(m_selectedRecipeTile),
       required(m_unlockButton), required(m_startProductionButton))

void RecepieSelectionView::WireWidgets() {
    PopupView::WireWidgets();
    const auto tell = [this](AudioEvent sound) {
        return [this, sound] {
            m_audioSystem->PostEvent(sound);
            // With nothing chosen the sound still plays, but no event goes out.
            if (m_selectedRecipeIndex >= 0) recepieClicked.Raise(*m_recipes[m_selectedRecipeIndex]);
        };
    };
    ReSetButtonCallback(m_startProductionButton, tell(AudioEvent::UI_BUTTON_CLICK));
    // Both callbacks raise the same event and differ only in the sound, so a refused click reaches
    // the controller too, which answers a failed unlock with a toast.
    ReSetButtonCallback(m_unlockButton, tell(AudioEvent::UI_BUTTON_CLICK), tell(AudioEvent::UI_REFUSED));
}

void RecepieSelectionView::Initialize(const RecipeSelectionRenderData& data) {
    m_title->SetText(data.titleKey);
    m_startProductionButton->SetText(data.buttonTextKey);
    m_recipes = data.recipeRenderData;
    m_recipeList.Initialize(
        m_recipeTemplate, static_cast<int>(m_recipes.size()),
        [this](RecipeTileView& tile, int index) {
            // The tile is filled from the member, not from a copy of the list, so a later run sees
            // the recipes that ReInitialize has put in.
            m_recipes[index]->onClicked = [this, index] { HandleItemClicked(index); };
            tile.InitWidgets(m_recipes[index], m_resourceLoader);
        },
        m_scrollRect);
    FilterRecipes();
    m_selectedRecipeIndex = data.selectedItemTypeIndex;
    if (m_selectedRecipeIndex >= 0) m_recipeList.GetItemForIndex(m_selectedRecipeIndex)->Select();
    ShowSelected();
    ScrollToTopForAnother(data.producerType);
}

void RecepieSelectionView::ReInitialize(const RecipeSelectionRenderData& data) {
    // The selected index is kept and not looked up again, so the new recipes must come in the same
    // order as the old ones.
    m_recipes = data.recipeRenderData;
    m_recipeList.Reinitialize();
    FilterRecipes();
    if (m_selectedRecipeIndex >= 0) m_recipeList.GetItemForIndex(m_selectedRecipeIndex)->Select();
    ShowSelected();
}

void RecepieSelectionView::FilterRecipes() {
    // With the unlocked flags true, true, false, false the tiles 0, 1 and 2 stay and 3 is hidden.
    // When nothing is locked, the search gives the end, which no index equals, and the unlocked
    // tiles all stay.
    const auto firstLocked = std::ranges::find(m_recipes, false, &RecipeRenderData::unlocked);
    m_recipeList.Filter(
        [&](int index) { return m_recipes[index]->unlocked || index == firstLocked - m_recipes.begin(); });
}

void RecepieSelectionView::HandleItemClicked(int index) {
    m_audioSystem->PostEvent(AudioEvent::UI_ITEM_CLICK);
    if (index == m_selectedRecipeIndex) return;
    // The old tile has to be deselected before the index moves on, for nothing else remembers it.
    if (m_selectedRecipeIndex >= 0) m_recipeList.GetItemForIndex(m_selectedRecipeIndex)->Deselect();
    m_selectedRecipeIndex = index;
    m_recipeList.GetItemForIndex(index)->Select();
    ShowSelected();
}

void RecepieSelectionView::ShowSelected() {
    const std::shared_ptr<RecipeRenderData> recipe =
        m_selectedRecipeIndex >= 0 ? m_recipes[m_selectedRecipeIndex] : nullptr;
    const bool isAvailable = recipe && recipe->availableInThisArea;
    m_noSelectionPanel->SetActive(!recipe);
    m_selectedRecipeTile->GetObject().SetActive(recipe != nullptr);
    // The same large tile serves one recipe after another, so it is emptied before it is filled
    // again.
    m_selectedRecipeTile->Clear();
    if (recipe) m_selectedRecipeTile->InitWidgets(recipe, m_resourceLoader);

    // A recipe that isn't available in this area gets neither button nor lock mark, even if it is
    // known.
    const bool isLocked = isAvailable && !recipe->unlocked;
    m_startProductionButton->GetObject().SetActive(isAvailable && recipe->unlocked);
    m_recipeLockedMark->SetActive(isLocked);
    m_unlockButton->GetObject().SetActive(isLocked);
    if (isLocked) m_unlockButton->SetText(recipe->unlockPrice);
    Update();
}

void RecepieSelectionView::Update() {
    // Coins can come and go while the popup is open, so the price is checked again here, but only
    // while the unlock button shows.
    if (m_selectedRecipeIndex >= 0 && m_unlockButton->GetObject().IsActive())
        m_unlockButton->SetInteractable(m_recipes[m_selectedRecipeIndex]->unlockAvailableFunc());
}

void RecepieSelectionView::ScrollToTopForAnother(ItemProducerType producer) {
    constexpr const char* kLastProducer = "lastRecipeProducerType";
    // Compared before the new type is stored: opening the same producer twice leaves the scroll
    // position alone, another one resets it. The first opening of a session finds Undefined and
    // resets it too.
    if (m_sessionPrefs->GetEnum(kLastProducer, ItemProducerType::Undefined) != producer)
        m_recipeList.SetScrollPosition(1);
    m_sessionPrefs->SetEnum(kLastProducer, producer);
}

Object* RecepieSelectionView::GetChildObjectByName(std::string_view name) {
    constexpr std::string_view kRecipe = "RECIPE:";
    if (name.starts_with(kRecipe)) {
        const auto type = EnumFromName<ItemType>(name.substr(kRecipe.size()));
        for (size_t i = 0; i < m_recipes.size(); ++i)
            if (m_recipes[i]->itemType == type)
                return FindByFields(*m_recipeList.GetItemForIndex(static_cast<int>(i)), "m_button");
    }
    // A recipe name that matches nothing in the list ends up here as well.
    return PopupView::GetChildObjectByName(name);
}

void RecepieSelectionView::OnRelease() {
    m_recipeList.Shutdown();
    m_selectedRecipeTile->Clear();
    PopupView::OnRelease();
}
