/*
 * Draws the part that the order panels share: the count and progress of the chapter's orders, the
 * button to the next hall and the list of tiles. SetAreaOrders refills these from one set of
 * render data, and FillList ties the taps on each tile to the events that controllers listen to; a
 * subclass can use it for a list of its own. ShowFirstDeliverable and LetOrdersArrive work on the
 * tiles now switched on, so they belong after the data is set.
 */
#include "screens/economy/orders/OrdersPanelView.h"

#include "engine/base/ParseNumber.h"
#include "engine/scene/FieldPath.h"
#include "engine/ui/Slider.h"
#include "presentation/animation/Motion.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"

#include <algorithm>

FIELDS(OrdersPanelView, HudView, required(m_titleLabel), required(m_subtitleLabel),
       required(m_unlockGreatHallButton), required(m_progressSlider), optional(m_hall),
       required(m_ordersCountLabel), required(m_noOrdersLabel), required(m_scrollRect),
       required(m_areaOrderTemplate))

void OrdersPanelView::WireWidgets() {
    HudView::WireWidgets();
    // A tap on the grey button is reported too, so that the desk can say with a toast what is
    // missing.
    TellAlsoWhenGrey(m_unlockGreatHallButton, onUnlockGreatHallButtonClicked);
}

std::string OrdersPanelView::CountOf(int completed, int all) {
    return std::to_string(completed) + "/" + std::to_string(all);
}

void OrdersPanelView::SetAreaOrders(const OrdersViewRenderData& data) {
    const bool hasOrders = !data.areaOrdersNotAvailable;
    m_noOrdersLabel->SetActive(!hasOrders);
    m_ordersCountLabel->GetObject().SetActive(hasOrders);
    m_ordersCountLabel->SetText(CountOf(data.areaCompletedOrdersCount, data.areaOrdersCount));
    const float progress = hasOrders ? data.tierProgress : 1;
    // Has to come before Fill, which changes the value compared: from 0.4 to 0.6 the hall jumps,
    // at the same or a lower progress it stays still.
    if (m_hall && m_hall->IsActive() && progress > m_progressSlider->Value()) motion::Punch(*m_hall);
    motion::Fill(*m_progressSlider, progress);
    m_unlockGreatHallButton->SetText(data.isLastHallReached ? "#UI_ORDERS_LAST_HALL"
                                                            : "#UI_ORDERS_NEXT_HALL");
    m_unlockGreatHallButton->SetInteractable(data.isNextHallReady);
    m_unlockGreatHallButton->SetGlowing(data.isNextHallReady);
    m_unlockGreatHallButton->SetNotification(data.isNextHallReady);
    FillList(m_areaOrderList, m_areaOrderTemplate, data.areaOrders, onAreaDeliverClicked);
    // All orders get a tile, so index still matches data.areaOrders; those of other tiers are just
    // hidden.
    m_areaOrderList.Filter([&](int index) { return data.areaOrders[index]->tier == data.tierIndex; });
}

void OrdersPanelView::FillList(OrderList& list, OrderTileView* tileTemplate,
                               const OrdersViewRenderData::Orders& orders, OrderEvent& onDeliver) {
    list.Show(tileTemplate, static_cast<int>(orders.size()), [&](OrderTileView& tile, int index) {
        OrderRenderData& order = *orders[index];
        // The handlers are stored in the render data, so each new set needs them again, before the
        // tile takes it over.
        order.onClicked = Tell(onDeliver, order, tile.ButtonObject());
        order.onInactiveClicked =
            Tell(AudioEvent::UI_REFUSED, onDeliverInactiveClicked, order, tile.ButtonObject());
        tile.InitWidgets(orders[index], m_resourceLoader);
    });
}

void OrdersPanelView::ShowFirstDeliverable() {
    std::vector<const OrderRenderData*> shown;
    for (const OrderTileView* tile : m_areaOrderList.Items())
        if (tile->GetObject().IsSwitchedOn()) shown.push_back(tile->Data());
    const auto isOpen = [](const OrderRenderData* order) { return !order->completed; };
    auto first = std::ranges::find_if(
        shown, [&](const OrderRenderData* order) { return isOpen(order) && order->canBeDeliveredFunc(); });
    // With tiles done, open, open and goods just for the third, the third is chosen; without goods
    // the second.
    if (first == shown.end()) first = std::ranges::find_if(shown, isOpen);
    // Tiles are of one size: the third of five is in sight when the list is scrolled half down.
    const auto place = static_cast<float>(first == shown.end() ? 0 : first - shown.begin());
    // A single tile divides by 1, not 0; it and a list with nothing open give share 1, the top.
    m_scrollRect->SetScrolledShare({0, 1 - place / std::max<float>(1, shown.size() - 1)});
}

void OrdersPanelView::LetOrdersArrive() {
    std::vector<Object*> shown;
    for (const OrderTileView* tile : m_areaOrderList.Items())
        if (tile->GetObject().IsSwitchedOn()) shown.push_back(&tile->GetObject());
    motion::Arrive(shown);
}

Object* OrdersPanelView::GetChildObjectByName(std::string_view name) {
    constexpr std::string_view kOrder = "ORDER:";
    if (name.starts_with(kOrder)) {
        // "ORDER:2" finds the button of the third tile; "ORDER:x" becomes -1 and falls through to
        // the base class, as does a number past the end.
        const int id = ParseNumber<int>(name.substr(kOrder.size())).value_or(-1);
        if (id >= 0 && id < m_areaOrderList.Count())
            return FindByFields(*m_areaOrderList.GetItemForIndex(id), "m_button");
    }
    return HudView::GetChildObjectByName(name);
}

void OrdersPanelView::OnRelease() {
    m_areaOrderList.Shutdown();
    HudView::OnRelease();
}
