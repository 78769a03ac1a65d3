/*
 * Writes a chapter's number and title into their labels; area index 0 is shown as chapter 1.
 */
#include "screens/progression/chapters/ChapterStartView.h"

#include "presentation/widgets/UILocalizedText.h"

FIELDS(ChapterStartView, View, required(m_chapterLabel), required(m_titleLabel))

void ChapterStartView::SetData(int areaIndex, const std::string& titleKey) {
    m_chapterLabel->SetKey("#CHAPTER_INDEX", {areaIndex + 1});
    m_titleLabel->SetText(titleKey);
}
