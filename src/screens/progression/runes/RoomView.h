#pragma once

#include "presentation/PopupView.h"
#include "screens/progression/runes/IRoomView.h"

// The runes as a popup: those that are carved, and a blank stone for each that isn't.
class RoomView : public PopupView, public IRoomView {
public:
    int DefaultDepth() const override { return 100; }
    void SetViewData(const RoomViewRenderData& data) override;

protected:
    void WireWidgets() override;
    void OnRelease() override;

private:
    RoomTileView* m_listItemTemplate = nullptr;
    Object* m_listPlaceholderTemplate = nullptr;
    BaseButton* m_buyButton = nullptr;    // none of these where runes are only looked at
    Object* m_buyNotification = nullptr;
    BaseButton* m_sellButton = nullptr;

    HAS_FIELDS(RoomView);
};

// All of them at a glance, only to look at.
class RoomCollectionView : public RoomView {
    HAS_FIELDS(RoomCollectionView);
};
