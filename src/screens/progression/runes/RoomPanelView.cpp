/*
 * Fills a panel with the unlocked runes and wires its buttons for the sale, the purchase and the
 * collection. WireWidgets turns clicks into events, and SetViewData redraws the whole panel from
 * one set of data.
 */
#include "screens/progression/runes/RoomPanelView.h"

#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/progression/runes/RoomRenderData.h"

FIELDS(RoomPanelView, HudView, required(m_collectionButton), required(m_lineEnd),
       required(m_noRoomsPlaceholder), required(m_scrollRect), required(m_listItemTemplate),
       required(m_buyButtonContainer), required(m_buyButton), required(m_sellReward), required(m_sellButton))

void RoomPanelView::WireWidgets() {
    HudView::WireWidgets();
    ReSetButtonCallback(m_sellButton, Tell(onSellButtonClicked));
    ReSetButtonCallback(m_buyButton, Tell(onBuyButtonClicked));
    ReSetButtonCallback(m_collectionButton, Tell(onCollectionButtonClicked));
}

void RoomPanelView::SetViewData(const RoomViewRenderData& data) {
    ShowRooms(data, *m_listItemTemplate, m_resourceLoader, *this);
    m_sellReward->SetText("+" + std::to_string(data.prestigePoints));
    // With no rune unlocked, the placeholder and the line end show, scrolling stops and the
    // collection button goes; a single rune reverses all four.
    const bool isEmpty = data.unlockedRoomsRenderData.empty();
    m_scrollRect->vertical = !isEmpty;
    m_collectionButton->GetObject().SetActive(!isEmpty);
    m_lineEnd->SetActive(isEmpty);
    m_noRoomsPlaceholder->SetActive(isEmpty);
    // The purchase disappears as a whole once no rune is left to unlock.
    m_buyButtonContainer->SetActive(data.lockedRoomsCount > 0);
    m_buyButton->SetNotification(data.purchaseAvailable);
}

void RoomPanelView::OnRelease() {
    m_roomScrollList.Shutdown();
    HudView::OnRelease();
}
