#include "screens/progression/chapters/ChapterEndView.h"

#include "presentation/animation/Motion.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/progression/chapters/ChapterEndRenderData.h"

#include <fmt/core.h>

#include <cmath>

FIELDS(ChapterEndView, HudView, required(m_tournamentNote), required(m_chapterLabel), required(m_titleLabel),
       required(m_valuesLabel), required(m_rewardLabel), required(m_continueButton))

void ChapterEndView::WireWidgets() {
    HudView::WireWidgets();
    ReSetButtonCallback(m_continueButton, Tell(OnContinueClicked));
}

void ChapterEndView::SetData(const ChapterEndRenderData& data) {
    m_audioSystem->PostEvent(AudioEvent::CHAPTER_END);
    m_tournamentNote->SetActive(data.takesPartInTournament);
    m_chapterLabel->SetKey("#ORDERS_SHIPMENT", {data.chapterIndex});
    m_titleLabel->SetText(data.chapterTitle);
    constexpr float kValuesAfter = 0.3f, kRewardAfter = 0.8f;
    motion::CountUp(
        m_valuesLabel->GetObject(),
        [this, data](float share) {
            const auto counted = [share](int64_t amount) {
                return std::llround(static_cast<double>(amount) * share);
            };
            m_valuesLabel->SetText(fmt::format("{}\n{}\n{}\n{}\n{}", (data.campValue * share).ToIdleString(),
                                               counted(data.population), counted(data.barsSmelt),
                                               counted(data.itemsProduced), data.campAge));
        },
        kValuesAfter);
    motion::CountUp(*m_rewardLabel, data.reward, kRewardAfter);
}
