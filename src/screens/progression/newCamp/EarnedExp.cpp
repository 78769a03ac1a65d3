/*
 * Shows the plate for a positive amount and hides it otherwise, then lets a timed motion raise the
 * number until a sound and a punch end it.
 */
#include "screens/progression/newCamp/EarnedExp.h"

#include "presentation/animation/Motion.h"
#include "presentation/sound/AudioSystem.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(EarnedExp, Component, required(m_label))

void EarnedExp::Show(const BigAmount& exp) {
    constexpr float kCountAfter = 1.1f;    // seconds: once the plate stands there
    GetObject().SetActive(exp > 0);
    if (exp <= 0) return;
    motion::CountUp(
        m_label->GetObject(),
        [this, exp](float share) {
            // Half of 25 would be 12.5, so each step is rounded to whole points.
            m_label->SetText(std::to_string((exp * share).Round().ToInt64()));
            if (share < 1) return;
            m_audioSystem->PostEvent(AudioEvent::SLOTS_REWARD_ACQUIRED);
            motion::Punch(m_label->GetObject());
        },
        kCountAfter);
}
