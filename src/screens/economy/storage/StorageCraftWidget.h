/*
 * Declares the widget for a craftable item. InitWidgets takes over the recipe's check for payment,
 * Update asks it again and again to enable the button, and a tap leaves as an event, so the
 * unlocking itself happens elsewhere.
 */
#pragma once

#include "engine/base/Event.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/ScrollListProvider.h"
#include "screens/economy/production/RecepieMaterialTileView.h"

class AudioSystem;
class UILocalizedText;
struct RecipeRenderData;

// How a bar or an item is made, and for how much one may learn it.
class StorageCraftWidget : public Component {
public:
    void Initialize();
    void InitWidgets(const std::shared_ptr<RecipeRenderData>& recipe, ResourceLoader& resourceLoader);
    // Ends the material list only; the texts and the payment check stay until the next
    // InitWidgets.
    void Shutdown() { m_materialsScrollList.Shutdown(); }

    Event<> onUnlockButtonClicked;

protected:
    // The function is empty until the first recipe arrives, and calling an empty std::function
    // throws, so it is tested first.
    void Update() override { m_unlockButton->SetInteractable(m_isPayable && m_isPayable()); }

private:
    Image* m_image = nullptr;
    UILocalizedText* m_titleLabel = nullptr;
    Object* m_lockedLabel = nullptr;
    BaseButton* m_unlockButton = nullptr;
    UILocalizedText* m_durationLabel = nullptr;
    RecepieMaterialTileView* m_materialTemplate = nullptr;
    Object* m_placeholderTemplate = nullptr;

    Injected<AudioSystem> m_audioSystem;
    ScrollListProvider<RecepieMaterialTileView> m_materialsScrollList;
    std::function<bool()> m_isPayable;    // the recipe

    HAS_FIELDS(StorageCraftWidget);
};
