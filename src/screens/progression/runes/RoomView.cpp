/*
 * Shows the runes in a popup, with placeholders for the locked ones, and reports clicks on buying
 * and selling. The buttons and the notification are optional, so a layout may go without them.
 */
#include "screens/progression/runes/RoomView.h"

#include "presentation/widgets/BaseButton.h"
#include "screens/progression/runes/RoomRenderData.h"

FIELDS(RoomView, PopupView, required(m_listItemTemplate), required(m_listPlaceholderTemplate),
       optional(m_buyButton), optional(m_buyNotification), optional(m_sellButton))
FIELDS(RoomCollectionView, RoomView)

void RoomView::WireWidgets() {
    PopupView::WireWidgets();
    ReSetButtonCallback(m_sellButton, [this] { onSellButtonClicked.Raise(); });
    ReSetButtonCallback(m_buyButton, Tell(onBuyButtonClicked));
}

void RoomView::SetViewData(const RoomViewRenderData& data) {
    // The placeholder is set only if ShowRooms returns true. It gets the total, not the number of
    // blanks: 3 unlocked and 5 locked runes give 8.
    if (ShowRooms(data, *m_listItemTemplate, m_resourceLoader, *this))
        m_roomScrollList.SetPlaceholder(
            m_listPlaceholderTemplate,
            static_cast<int>(data.unlockedRoomsRenderData.size()) + data.lockedRoomsCount);
    // With nothing left to unlock, the button stays visible but is disabled.
    if (m_buyButton) m_buyButton->SetInteractable(data.lockedRoomsCount > 0);
    if (m_buyNotification) m_buyNotification->SetActive(data.purchaseAvailable);
}

void RoomView::OnRelease() {
    m_roomScrollList.Shutdown();
    PopupView::OnRelease();
}
