#pragma once

#include "presentation/View.h"

class UILocalizedText;

// The tribe has arrived: the name of the new chapter, before anybody sees it.
class ChapterStartView : public View {
public:
    void SetData(int areaIndex, const std::string& titleKey);

private:
    UILocalizedText* m_chapterLabel = nullptr;
    UILocalizedText* m_titleLabel = nullptr;

    HAS_FIELDS(ChapterStartView);
};
