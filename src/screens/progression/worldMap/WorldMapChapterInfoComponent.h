#pragma once

#include "presentation/widgets/SceneWidgets.h"

class UILocalizedText;

// Words that stay at the banner of a chapter, wherever the map moves.
class WorldMapChapterInfoComponent : public PinUI {
public:
    void SetData(Object& anchor, int chapterNumber, const std::string& title);

private:
    UILocalizedText* m_chapterLabel = nullptr;
    UILocalizedText* m_titleLabel = nullptr;

    HAS_FIELDS(WorldMapChapterInfoComponent);
};
