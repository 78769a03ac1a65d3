#include "screens/economy/items/ItemCollectionController.h"

#include "presentation/ViewProvider.h"

FIELDS(ItemCollectionController, EntityController)

void ItemCollectionController::Initialize(const ItemCollection& items, std::string messageKey,
                                          Done onComplete) {
    EntityController::Initialize();
    m_items = m_itemRenderDataFactory->Create(items);
    m_messageKey = std::move(messageKey);
    m_onComplete = std::move(onComplete);
    m_viewProvider->GetView(this, &ItemCollectionController::ViewReady);
}

void ItemCollectionController::ViewReady(ViewPtr<ItemCollectionView> view) {
    m_itemCollectionView = std::move(view);
    m_subscriptions.Listen(m_itemCollectionView->onBackButtonClicked, [this] { Shutdown(); });
    m_subscriptions.Listen(m_itemCollectionView->okButtonClicked, [this] { Shutdown(); });
    m_itemCollectionView->SetData(m_items, m_messageKey);
    m_itemCollectionView->SetViewActive(true);
}

void ItemCollectionController::Shutdown() {
    m_subscriptions.Clear();
    if (m_itemCollectionView) m_itemCollectionView->DeactivateAndRelease();
    m_itemCollectionView = nullptr;
    EntityController::Shutdown();
    if (const Done onComplete = std::exchange(m_onComplete, nullptr)) onComplete();
}
