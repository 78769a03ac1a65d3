#pragma once

#include "presentation/widgets/BaseTileView.h"

class UILocalizedText;
struct RoomRenderData;

// A rune: what it betters and by how much, and the button that carves it or raises it, if
// there is more to do than to look.
class RoomTileView : public Tile<RoomRenderData> {
protected:
    void Show(const RoomRenderData& data) override;

private:
    UILocalizedText* m_nameLabel = nullptr;
    UILocalizedText* m_descriptionLabel = nullptr;
    Object* m_levelPlate = nullptr;
    UILocalizedText* m_levelLabel = nullptr;
    UILocalizedText* m_statNameLabel = nullptr;
    UILocalizedText* m_statValueLabel = nullptr;
    UILocalizedText* m_nextStatValueLabel = nullptr;

    HAS_FIELDS(RoomTileView);
};
