/*
 * Writes the results of a chapter into the labels and animates the figures. SetData stores a copy
 * and shows the final values at once; CountUp then runs up to them, so it has to come second.
 */
#include "screens/progression/chapters/ChapterEndView.h"

#include "presentation/animation/Motion.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"

#include <fmt/core.h>

#include <cmath>

FIELDS(ChapterEndView, HudView, required(m_tournamentNote), required(m_chapterLabel), required(m_titleLabel),
       required(m_valuesLabel), required(m_rewardLabel), required(m_continueButton))

void ChapterEndView::WireWidgets() {
    HudView::WireWidgets();
    ReSetButtonCallback(m_continueButton, Tell(OnContinueClicked));
}

void ChapterEndView::SetData(const ChapterEndRenderData& data) {
    m_data = data;
    m_tournamentNote->SetActive(data.takesPartInTournament);
    m_chapterLabel->SetKey("#ORDERS_SHIPMENT", {data.chapterIndex});
    m_titleLabel->SetText(data.chapterTitle);
    // A share of 1 means the full values, so the labels are right even without CountUp.
    ShowValues(1);
    m_rewardLabel->SetText(std::to_string(data.reward));
}

void ChapterEndView::CountUp() {
    constexpr float kValuesAfter = 0.3f, kRewardAfter = 0.8f;
    m_audioSystem->PostEvent(AudioEvent::CHAPTER_END);
    motion::CountUp(
        m_valuesLabel->GetObject(), [this](float share) { ShowValues(share); }, kValuesAfter);
    // The reward starts half a second after the values, and is read from m_data through the
    // callback rather than fixed here.
    motion::CountUp(
        *m_rewardLabel, [this] { return m_data.reward; }, kRewardAfter);
}

// The share scales the four numbers, but not the age, which is text. At 0.5, a population of 31
// gives 15.5, which llround turns into 16.
void ChapterEndView::ShowValues(float share) {
    const auto counted = [share](int64_t amount) {
        return std::llround(static_cast<double>(amount) * share);
    };
    m_valuesLabel->SetText(fmt::format("{}\n{}\n{}\n{}\n{}", (m_data.campValue * share).ToIdleString(),
                                       counted(m_data.population), counted(m_data.barsSmelt),
                                       counted(m_data.itemsProduced), m_data.campAge));
}
