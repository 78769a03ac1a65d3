#pragma once

#include "engine/base/Math.h"
#include "engine/ui/Pictures.h"
#include "presentation/widgets/BaseTileView.h"

#include <array>

class UILocalizedText;
struct LeaderboardEntryRenderData;

// A row of a ranking, with a medal for the first three.
class LeaderboardEntryTileView : public Tile<LeaderboardEntryRenderData> {
protected:
    void Show(const LeaderboardEntryRenderData& data) override;

private:
    Object* m_rankBackground = nullptr;
    UILocalizedText* m_rankLabel = nullptr;
    Image* m_medalImage = nullptr;
    std::array<Sprite, 3> m_medals;
    UILocalizedText* m_nameLabel = nullptr;
    UILocalizedText* m_campValueLabel = nullptr;
    Object* m_currencyContainer = nullptr;
    Image* m_currencyImage = nullptr;
    UILocalizedText* m_currencyLabel = nullptr;
    Object* m_commonChestContainer = nullptr;
    UILocalizedText* m_commonChestLabel = nullptr;
    Object* m_rareChestContainer = nullptr;
    UILocalizedText* m_rareChestLabel = nullptr;

    // Of name and worth: the first, up to the third, up to the fifth, and all others.
    Color m_1stPlaceTextColor, m_3rdPlaceTextColor, m_5thPlaceTextColor, m_textColor;

    HAS_FIELDS(LeaderboardEntryTileView);
};
