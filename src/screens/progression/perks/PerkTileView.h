#pragma once

#include "presentation/widgets/BaseTileView.h"

class UILocalizedText;
struct PerkRenderData;

// A perk: what it does and what that makes by now. One that wasn't found yet says what is missing.
class PerkTileView : public Tile<PerkRenderData> {
protected:
    void Show(const PerkRenderData& data) override;

private:
    Object* m_lockedIcon = nullptr;
    UILocalizedText* m_lockedLabel = nullptr;
    Image* m_icon = nullptr;
    UILocalizedText* m_descriptionLabel = nullptr;
    Object* m_levelPlate = nullptr;
    UILocalizedText* m_levelLabel = nullptr;
    UILocalizedText* m_statValueLabel = nullptr;

    HAS_FIELDS(PerkTileView);
};
