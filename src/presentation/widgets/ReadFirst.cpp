/*
 * Disables the button beside it for 0.6 real seconds each time Begin runs while active.
 */
#include "presentation/widgets/ReadFirst.h"

#include "presentation/widgets/BaseButton.h"

FIELDS(ReadFirst, Component)

void ReadFirst::Begin() {
    if (!IsActive()) return;    // it begins with the button
    // Without this, an earlier wait would enable the button before the new one is over.
    m_reading.Stop();
    m_reading = Run([this]() -> Routine {
        BaseButton& button = *GetObject().Get<BaseButton>();
        button.SetEnabled(false);
        co_await RealSeconds{{0.6f}};
        button.SetEnabled(true);
    });
}

// Switching off in the middle of the wait must not leave the button disabled.
void ReadFirst::OnSwitchOff() { GetObject().Get<BaseButton>()->SetEnabled(true); }
