/*
 * Builds one tile for each good handed to SetData and passes the OK click on as an event. The
 * tiles belong to the scroll list, which is shut down before it is filled again and when the view
 * is released.
 */
#include "screens/economy/items/ItemCollectionView.h"

#include "presentation/animation/Motion.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(ItemCollectionView, PopupView, required(m_label), required(m_itemTemplate), required(m_scrollView),
       required(m_okButton))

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
    motion::Arrive(m_itemsScrollList.Items());
    m_itemsScrollList.SetScrollPosition(1);
    m_label->SetKey(messageKey);
}

void ItemCollectionView::OnRelease() {
    // The list lets go of its tiles before the base class releases the view around them.
    m_itemsScrollList.Shutdown();
    PopupView::OnRelease();
}
