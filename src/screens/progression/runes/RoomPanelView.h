#pragma once

#include "presentation/HudView.h"
#include "screens/progression/runes/IRoomView.h"

class ScrollView;

// The runes in the lower half of the home screen: a row for each, and what the camp would bring for more.
class RoomPanelView : public HudView, public IRoomView {
public:
    int DefaultDepth() const override { return 100; }
    void SetViewData(const RoomViewRenderData& data) override;

protected:
    void WireWidgets() override;
    void OnRelease() override;

private:
    BaseButton* m_collectionButton = nullptr;
    Object* m_lineEnd = nullptr;    // blank stones, before the first rune
    Object* m_noRoomsPlaceholder = nullptr;
    ScrollView* m_scrollRect = nullptr;
    RoomTileView* m_listItemTemplate = nullptr;
    Object* m_buyButtonContainer = nullptr;
    BaseButton* m_buyButton = nullptr;
    UILocalizedText* m_sellReward = nullptr;
    BaseButton* m_sellButton = nullptr;

    HAS_FIELDS(RoomPanelView);
};
