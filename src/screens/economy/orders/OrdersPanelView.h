#pragma once

#include "presentation/HudView.h"
#include "presentation/widgets/ScrollListProvider.h"
#include "screens/economy/orders/OrderTileView.h"
#include "screens/economy/orders/OrdersViewRenderData.h"

class Slider;

// What all panels of orders show: those of the chapter, how many of them are delivered, and the way to the
// next hall.
class OrdersPanelView : public HudView {
public:
    int DefaultDepth() const override { return 100; }
    void ShowFirstDeliverable();    // scrolls to it, or to the first one that is open
    void LetOrdersArrive();         // those of a new chapter, one by one

    // Of the chapter's orders as well: "ORDER:0".
    Object* GetChildObjectByName(std::string_view name) override;

    using OrderEvent = Event<OrderRenderData&, const Object&>;    // and the button that was tapped
    Event<> onUnlockGreatHallButtonClicked;
    OrderEvent onAreaDeliverClicked, onDeliverInactiveClicked;

protected:
    using OrderList = ScrollListProvider<OrderTileView>;

    void WireWidgets() override;
    void OnRelease() override;
    void SetAreaOrders(const OrdersViewRenderData& data);
    void FillList(OrderList& list, OrderTileView* tileTemplate, const OrdersViewRenderData::Orders& orders,
                  OrderEvent& onDeliver);
    static std::string CountOf(int completed, int all);

    UILocalizedText* m_titleLabel = nullptr;
    UILocalizedText* m_subtitleLabel = nullptr;
    BaseButton* m_unlockGreatHallButton = nullptr;

private:
    Slider* m_progressSlider = nullptr;
    Object* m_hall = nullptr;    // at the end of the way that the deliveries go
    UILocalizedText* m_ordersCountLabel = nullptr;
    Object* m_noOrdersLabel = nullptr;
    ScrollView* m_scrollRect = nullptr;
    OrderTileView* m_areaOrderTemplate = nullptr;
    OrderList m_areaOrderList;

    HAS_FIELDS(OrdersPanelView);
};
