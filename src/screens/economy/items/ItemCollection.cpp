/*
 * Shows a list of goods under a message and tells the caller when the popup has closed. Initialize
 * turns the goods into tile data and keeps it with the key and the callback, ShowData later hands
 * data and key to the view, and the OK button leads to Shutdown, which runs the callback.
 */
#include "screens/economy/items/ItemCollection.h"

#include "data/InventoryDomainController.h"
#include "presentation/animation/Motion.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/developer/DeveloperCommand.h"

FIELDS(ItemCollectionView, PopupView, required(m_label), required(m_itemTemplate), required(m_scrollView),
       required(m_okButton))
FIELDS(ItemCollectionController, EntityController)

void ItemCollectionView::WireWidgets() {
    PopupView::WireWidgets();
    ReSetButtonCallback(m_okButton, Tell(okButtonClicked));
}

void ItemCollectionView::SetData(const std::vector<std::shared_ptr<ItemRenderData>>& items,
                                 std::string_view messageKey) {
    m_itemsScrollList.Shutdown();
    m_itemsScrollList.Initialize(
        m_itemTemplate, static_cast<int>(items.size()),
        [&](WelcomeBackItemTileView& tile, int index) { tile.InitWidgets(items[index], m_resourceLoader); },
        m_scrollView);
    // Items() is asked for after Initialize, because the tiles to animate are made from the
    // template there.
    motion::Arrive(m_itemsScrollList.Items());
    m_itemsScrollList.SetScrollPosition(1);
    m_label->SetKey(messageKey);
}

void ItemCollectionView::OnRelease() {
    m_itemsScrollList.Shutdown();
    PopupView::OnRelease();
}

void ItemCollectionController::Initialize(const ItemCollection& items, std::string messageKey,
                                          Done onComplete) {
    // The tile data holds copies of the amounts, so a later change in the collection does not
    // alter the list.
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
    // The member is emptied before the call, so a second Shutdown cannot run the callback again.
    if (const Done onComplete = std::exchange(m_onComplete, nullptr)) onComplete();
}

static const DeveloperCommand kOpenItemCollection(
    "open ItemCollection", "tells that all goods of the storage have come", [](Services& game) {
        game.Get<EntityControllerFactory>().Create<ItemCollectionController>()->Initialize(
            game.Get<InventoryDomainController>().Items(), "#WELCOME_AD_ITEMS_RECEIVED");
    });
