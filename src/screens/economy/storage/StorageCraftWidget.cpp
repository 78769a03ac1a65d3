/*
 * Fills the craft widget from one recipe: picture, texts, material tiles, and the unlock button
 * while the recipe is locked. Initialize wires the button once, and InitWidgets may then run for
 * one recipe after another.
 */
#include "screens/economy/storage/StorageCraftWidget.h"

#include "engine/ui/Graphic.h"
#include "presentation/sound/AudioSystem.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/economy/production/RecipeRenderData.h"

FIELDS(StorageCraftWidget, Component, required(m_image), required(m_titleLabel), required(m_lockedLabel),
       required(m_unlockButton), required(m_durationLabel), required(m_materialTemplate),
       required(m_placeholderTemplate))

void StorageCraftWidget::Initialize() {
    m_unlockButton->ResetListener([this] {
        m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
        onUnlockButtonClicked.Raise();
    });
    // A tap on the inactive button raises the same event, without the click sound, so the listener
    // can say why nothing was unlocked.
    m_unlockButton->ResetInactiveListener([this] { onUnlockButtonClicked.Raise(); });
}

void StorageCraftWidget::InitWidgets(const std::shared_ptr<RecipeRenderData>& recipe,
                                     ResourceLoader& resourceLoader) {
    constexpr int kPlaces = 3;
    // Ends the list of the previous recipe before a new one is set up in the same widget.
    Shutdown();
    m_image->SetPicture(recipe->imageKey);
    m_titleLabel->SetText(recipe->title);
    m_durationLabel->SetText(recipe->productionTime);
    m_materialsScrollList.Initialize(m_materialTemplate, static_cast<int>(recipe->materialData.size()),
                                     [&](RecepieMaterialTileView& tile, int index) {
                                         tile.InitWidgets(recipe->materialData[index], resourceLoader);
                                     });
    m_materialsScrollList.SetPlaceholder(m_placeholderTemplate, kPlaces);

    m_lockedLabel->SetActive(!recipe->unlocked);
    m_unlockButton->GetObject().SetActive(!recipe->unlocked);
    m_unlockButton->SetText(recipe->unlockPrice);
    // The check is kept, not its result, so Update can ask again as the player's means change.
    m_isPayable = recipe->unlockAvailableFunc;
    // Sets the button's state at once instead of leaving the former recipe's until the next
    // update.
    Update();
}
