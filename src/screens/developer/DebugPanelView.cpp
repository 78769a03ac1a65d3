/*
 * Fills the developer panel and hands its clicks on. A click on a DeveloperButton below the panel
 * raises onCommandClicked with that button's command text, so the panel runs nothing itself:
 * whoever listens does. The other methods push state into widgets: times into two labels, the
 * state of an event into the visibility of two button groups, and locks into interactability.
 */
#include "screens/developer/DebugPanelView.h"

#include "presentation/widgets/UILocalizedText.h"

#include <fmt/core.h>

FIELDS(DeveloperButton, BaseButton, required(command))
FIELDS(DeveloperLabel, Component, required(words))
FIELDS(DebugPanelView, HudView, required(m_bgButton), required(m_startEventButtons), required(m_skipButtons),
       required(m_timeMetricsLabel), required(m_todayLabel))

namespace {
// Indexed straight by dayOfWeek, so Sunday has to stay at 0 and Saturday at 6.
constexpr const char* kDays[] = {"Sunday",   "Monday", "Tuesday", "Wednesday",
                                 "Thursday", "Friday", "Saturday"};

std::string ToText(DateTime time) {
    const DateTime::Parts parts = time.GetParts();
    return fmt::format("{:04}-{:02}-{:02} {:02}:{:02}:{:02}", parts.year, parts.month, parts.day, parts.hour,
                       parts.minute, parts.second);
}
}    // namespace

void DeveloperLabel::OnCreate() { GetObject().Get<UILocalizedText>()->SetText(words); }

void DebugPanelView::WireWidgets() {
    HudView::WireWidgets();
    ReSetButtonCallback(m_bgButton, [this] { OnBackClick(); });
    // The command is read at the click, not here, so a text changed after wiring still counts.
    for (DeveloperButton* button : GetObject().AllBelow<DeveloperButton>(true))
        ReSetButtonCallback(button, [this, button] { onCommandClicked.Raise(button->command); });
}

void DebugPanelView::UpdateTimeData(const TimeMetricsRenderData& data) {
    m_timeMetricsLabel->SetText(fmt::format("{}\n{}\n{}\n{}\n{}\n{}", ToText(data.firstSession),
                                            ToText(data.previousSession), data.totalDaysSinceFirstDay,
                                            data.totalDaysPlayed, data.totalSessions, data.todaySessions));
    m_todayLabel->SetText(fmt::format("TODAY\n{}\n{}\nOffset: {}d {}h {}m", ToText(data.today),
                                      kDays[data.today.GetParts().dayOfWeek], data.offset.Days(),
                                      data.offset.Hours(), data.offset.Minutes()));
}

// An event that runs without being played hides both groups: it can neither be started again nor
// skipped.
void DebugPanelView::SetEvent(bool isActive, bool isPlayed) {
    for (DeveloperButton* button : m_startEventButtons) button->GetObject().SetActive(!isActive);
    for (DeveloperButton* button : m_skipButtons) button->GetObject().SetActive(isActive && isPlayed);
}

// The answer is asked for afresh for each button, so a later call also unlocks what an earlier one
// locked.
void DebugPanelView::LockButtons(const std::function<bool(std::string_view command)>& isLocked) {
    for (DeveloperButton* button : GetObject().AllBelow<DeveloperButton>(true))
        button->SetInteractable(!isLocked(button->command));
}
