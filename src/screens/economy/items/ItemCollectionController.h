/*
 * Declares the controller that shows goods in an ItemCollectionView, holding tile data, message
 * key and callback from Initialize on, and that tells the caller through the callback when
 * Shutdown has run.
 */
#pragma once

#include "presentation/ViewOwner.h"
#include "screens/economy/items/ItemCollectionView.h"

class ItemCollection;

// Tells which goods have come, until the player has seen it.
class ItemCollectionController : public ViewOwner<ItemCollectionView> {
public:
    void Initialize(const ItemCollection& items, std::string messageKey, Done onComplete = nullptr);
    void Shutdown() override;

private:
    void ShowData(ItemCollectionView& view) override;

    Injected<ItemRenderData::Factory> m_itemRenderDataFactory;
    std::vector<std::shared_ptr<ItemRenderData>> m_items;
    std::string m_messageKey;
    Done m_onComplete;

    HAS_FIELDS(ItemCollectionController);
};
