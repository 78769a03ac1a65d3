/*
 * Declares a popup that lists goods and the controller that fills it and waits for the player's
 * OK. What Initialize receives stays in the controller's members until ShowData gets a view to put
 * it in.
 */
#pragma once

#include "presentation/PopupView.h"
#include "presentation/ViewOwner.h"
#include "presentation/widgets/ScrollListProvider.h"
#include "screens/economy/items/ItemRenderData.h"
#include "screens/economy/items/WelcomeBackItemTileView.h"

class ItemCollection;
class UILocalizedText;

// A list of goods under a sentence that says where they come from.
class ItemCollectionView : public PopupView {
public:
    void SetData(const std::vector<std::shared_ptr<ItemRenderData>>& items, std::string_view messageKey);
    Event<> okButtonClicked;

protected:
    void WireWidgets() override;
    void OnRelease() override;

private:
    UILocalizedText* m_label = nullptr;
    // Serves as the pattern from which the scroll list makes its tiles.
    WelcomeBackItemTileView* m_itemTemplate = nullptr;
    ScrollView* m_scrollView = nullptr;
    BaseButton* m_okButton = nullptr;
    ScrollListProvider<WelcomeBackItemTileView> m_itemsScrollList;

    HAS_FIELDS(ItemCollectionView);
};

// Tells which goods have come, until the player has seen it.
class ItemCollectionController : public ViewOwner<ItemCollectionView> {
public:
    void Initialize(const ItemCollection& items, std::string messageKey, Done onComplete = nullptr);
    void Shutdown() override;

private:
    void ShowData(ItemCollectionView& view) override;

    Injected<ItemRenderData::Factory> m_itemRenderDataFactory;
    std::vector<std::shared_ptr<ItemRenderData>> m_items;
    // An owned string, since the view takes the key as a string_view, which keeps nothing alive.
    std::string m_messageKey;
    // May be empty; Shutdown takes it out before calling it.
    Done m_onComplete;

    HAS_FIELDS(ItemCollectionController);
};
