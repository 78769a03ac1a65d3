#include "screens/progression/chapters/ChapterEndView.h"

#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/progression/chapters/ChapterEndRenderData.h"

#include <fmt/core.h>

FIELDS(ChapterEndView, HudView, required(m_chapterLabel), required(m_titleLabel), required(m_valuesLabel),
       required(m_rewardLabel), required(m_continueButton))

void ChapterEndView::WireWidgets() {
    HudView::WireWidgets();
    ReSetButtonCallback(m_continueButton, [this] {
        m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
        OnContinueClicked.Raise();
    });
}

void ChapterEndView::SetData(const ChapterEndRenderData& data) {
    m_audioSystem->PostEvent(AudioEvent::CHAPTER_END);
    m_chapterLabel->SetKey("#CHAPTER_INDEX", {data.chapterIndex});
    m_titleLabel->SetText(data.chapterTitle);
    m_valuesLabel->SetText(fmt::format("{}\n{}\n{}\n{}\n{}", data.campValue.ToIdleString(), data.population,
                                       data.barsSmelt, data.itemsProduced, data.campAge));
    m_rewardLabel->SetText(std::to_string(data.reward));
}
