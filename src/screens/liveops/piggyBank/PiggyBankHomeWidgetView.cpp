/*
 * Shows how full the bank is and draws attention to it. Initialize and UpdateWidget both go
 * through Show, which starts or stops the reminder when the bank becomes purchasable or ceases to
 * be. Being switched on starts it as well.
 */
#include "screens/liveops/piggyBank/PiggyBankHomeWidgetView.h"

#include "engine/ui/Slider.h"
#include "presentation/animation/UIAnimation.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/liveops/piggyBank/PiggyBankRenderData.h"

FIELDS(PiggyBankHomeWidgetView, Component, required(m_fillSlider), required(m_sliderText), required(m_button),
       required(m_openMe), required(m_valueIncreased))

namespace {
// Rewinding lets a second call begin at the first frame; the object hides itself when the
// animation ends.
void PlayOnce(UIAnimation& animation) {
    Object& shown = animation.GetObject();
    shown.SetActive(true);
    animation.Rewind();
    animation.Play(true, [&shown] { shown.SetActive(false); });
}
}    // namespace

void PiggyBankHomeWidgetView::Initialize(const PiggyBankRenderData& data) {
    // Setting up anew also lifts an earlier lock.
    m_interactable = true;
    m_button->ResetListener([this] {
        if (m_interactable) onClick.Raise();
    });
    for (const UIAnimation* animation : {m_openMe, m_valueIncreased}) animation->GetObject().SetActive(false);
    Show(data);
}

void PiggyBankHomeWidgetView::UpdateWidget(const PiggyBankRenderData& data) {
    Show(data);
    PlayOnce(*m_valueIncreased);
}

void PiggyBankHomeWidgetView::Show(const PiggyBankRenderData& data) {
    m_fillSlider->SetValue(data.completionRate);
    m_sliderText->SetText(data.collectedAmount.ToText() + "/" + data.maxAmount.ToText());
    // Only a change counts: an update to a bank already full leaves the running reminder and its
    // wait alone.
    if (std::exchange(m_isFull, data.purchasable) != data.purchasable) AskToBeOpened();
}

void PiggyBankHomeWidgetView::AskToBeOpened() {
    // The old routine goes first, so two never run side by side.
    m_asking.Stop();
    if (!m_isFull || !IsActive()) return;
    m_asking = Run([this]() -> Routine {
        // Undisturbed, it plays after 20, 60 and 100 seconds, and so on.
        co_await Seconds{{20}};
        for (;;) {
            PlayOnce(*m_openMe);
            co_await Seconds{{40}};
        }
    });
}
