#pragma once

#include "presentation/EntityController.h"
#include "screens/economy/items/ItemCollectionView.h"

class ItemCollection;
class ViewProvider;

// Tells which goods have come, until the player has seen it.
class ItemCollectionController : public EntityController {
public:
    using Done = std::function<void()>;
    void Initialize(const ItemCollection& items, std::string messageKey, Done onComplete = nullptr);
    void Shutdown() override;

private:
    void ViewReady(ViewPtr<ItemCollectionView> view);

    Injected<ItemRenderData::Factory> m_itemRenderDataFactory;
    Injected<ViewProvider> m_viewProvider;
    ViewPtr<ItemCollectionView> m_itemCollectionView;
    std::vector<std::shared_ptr<ItemRenderData>> m_items;
    std::string m_messageKey;
    Done m_onComplete;

    HAS_FIELDS(ItemCollectionController);
};
