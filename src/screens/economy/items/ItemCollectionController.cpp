/*
 * Prepares the tile data, opens the popup with it and reports its closing. The OK button goes
 * through the same Shutdown as a call from outside, so the completion callback runs either way.
 */
#include "screens/economy/items/ItemCollectionController.h"

#include "data/InventoryDomainController.h"
#include "screens/developer/DeveloperCommand.h"

FIELDS(ItemCollectionController, EntityController)

void ItemCollectionController::Initialize(const ItemCollection& items, std::string messageKey,
                                          Done onComplete) {
    m_items = m_itemRenderDataFactory->Create(items);
    m_messageKey = std::move(messageKey);
    m_onComplete = std::move(onComplete);
    Open();
}

void ItemCollectionController::ShowData(ItemCollectionView& view) {
    m_subscriptions.Listen(view.okButtonClicked, [this] { Shutdown(); });
    view.SetData(m_items, m_messageKey);
}

void ItemCollectionController::Shutdown() {
    ViewOwner::Shutdown();
    // Exchanged before the call, so that a callback which starts this controller again does not
    // have its new m_onComplete wiped afterwards.
    if (const Done onComplete = std::exchange(m_onComplete, nullptr)) onComplete();
}

static const DeveloperCommand kOpenItemCollection(
    "open ItemCollection", "tells that all goods of the storage have come", [](Services& game) {
        game.Get<EntityControllerFactory>().Create<ItemCollectionController>()->Initialize(
            game.Get<InventoryDomainController>().Items(), "#WELCOME_AD_ITEMS_RECEIVED");
    });
