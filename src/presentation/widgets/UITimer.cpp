/*
 * Runs a routine that asks a function for text and writes it to a label every second. The function
 * is kept, so switching the component on again restarts the countdown; SetText drops it.
 */
#include "presentation/widgets/UITimer.h"

#include "presentation/widgets/UILocalizedText.h"

FIELDS(UITimer, Component, optional(m_timer))

void UITimer::Initialize(std::function<std::string()> timerFunc) {
    if (!timerFunc) return SetText("");
    m_timerFunc = std::move(timerFunc);
    // While inactive nothing starts; OnSwitchOn does it later.
    if (IsActive()) StartTimer();
}

void UITimer::StartTimer() {
    StopRoutines();
    if (!m_timer) m_timer = GetObject().GetBelow<UILocalizedText>(true);
    if (!m_timer || !m_timerFunc) return;    // it keeps its plain text
    Run([this]() -> Routine {
        for (;;) {
            // The call runs on a copy, since the function may replace or clear m_timerFunc while
            // it is still executing.
            const auto timerFunc = m_timerFunc;    // it may end the countdown
            const std::string text = timerFunc();
            if (!m_timerFunc) co_return;
            m_timer->SetText(text);
            co_await RealSeconds{{1}};
        }
    });
}

void UITimer::SetText(std::string_view text) {
    StopRoutines();
    m_timerFunc = nullptr;
    if (!m_timer) m_timer = GetObject().GetBelow<UILocalizedText>(true);
    if (m_timer) m_timer->SetText(text);
}
