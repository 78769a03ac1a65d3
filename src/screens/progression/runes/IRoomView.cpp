/*
 * Shows the runes as a list of tiles and lets a held button raise its rune repeatedly. ShowRooms
 * refills the tiles in place while their number stays the same and otherwise builds the list anew.
 * Hold listeners are attached when a tile is built, so they outlast a refill. Taps and repeats
 * both go out through onRoomClicked, with a flag that tells them apart.
 */
#include "screens/progression/runes/IRoomView.h"

#include "engine/scene/FieldPath.h"
#include "presentation/View.h"
#include "presentation/animation/Motion.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/HoldRepeat.h"
#include "screens/progression/runes/RoomRenderData.h"

// The stone alone: its neighbours would cut off a tile that swells.
void IRoomView::PunchStone(RoomType room) {
    // A rune without a tile, or a tile without an image, is passed over.
    RoomTileView* tile =
        m_roomScrollList.First([room](const RoomTileView& shown) { return shown.Data()->type == room; });
    if (Object* stone = tile ? FindByFields(*tile, "m_image") : nullptr) motion::Punch(*stone);
}

bool IRoomView::ShowRooms(const RoomViewRenderData& data, RoomTileView& tile, ResourceLoader& loader,
                          View& view) {
    const auto fill = [&](RoomTileView& shown, int index) {
        const std::shared_ptr<RoomRenderData>& room = data.unlockedRoomsRenderData[index];
        room->onClicked = view.Tell(onRoomClicked, room->type, true);
        room->onInactiveClicked = view.Tell(AudioEvent::UI_REFUSED, onRoomInactiveClicked);
        shown.InitWidgets(room, loader);
    };
    // A held button must outlast what it does. Without any rune the list still gets its blank stones.
    const auto count = static_cast<int>(data.unlockedRoomsRenderData.size());
    // With 5 tiles and 5 runes the tiles are kept; a sixth rune leads to a new list.
    if (count > 0 && m_roomScrollList.Count() == count) {
        for (int i = 0; i < count; ++i) fill(*m_roomScrollList.GetItemForIndex(i), i);
        return false;
    }
    m_roomScrollList.Shutdown();
    m_roomScrollList.Initialize(&tile, count, [&](RoomTileView& shown, int index) {
        fill(shown, index);
        RaiseWhileHeld(shown, view);
    });
    return true;
}

void IRoomView::RaiseWhileHeld(RoomTileView& tile, View& view) {
    BaseButton* button = tile.ButtonObject().Get<BaseButton>();
    if (!button) return;    // runes to look at
    const auto raise = [this, &tile, &view](bool isHeard) {
        // Read at each raise, because a refill may have given the tile other data.
        const RoomType room = tile.Data()->type;
        if (isHeard)
            view.Tell(AudioEvent::UI_UPGRADE_CLICK, onRoomClicked, room, false)();
        else
            onRoomClicked.Raise(room, false);
    };
    button->ResetLongTapListener([this, &tile, button, raise](bool isHeld) {
        // One handle serves all tiles, so a new hold ends the one before, and letting go stops the
        // repeat.
        m_repeat.Stop();
        if (isHeld) m_repeat = tile.Run([button, raise] { return RepeatWhileHeld(*button, raise); });
    });
}
