/*
 * Fills a toast and plays its own show and hide groups, apart from the showHide animation of View.
 * Views are used again, so Initialize sets the text, icon and offset anew each time, and sees to
 * the hide group before it plays the show group.
 */
#include "presentation/ToastView.h"

#include "engine/ui/Rectangle.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(ToastView, View, required(m_overrideShowAnimation), required(m_overrideHideAnimation),
       required(m_container), required(m_message), required(m_icon))

void ToastView::Initialize(std::string_view textKey, const std::vector<TextArgument>& parameters,
                           bool showIcon, float verticalOffset) {
    m_message->SetKey(textKey, parameters);
    m_icon->SetActive(showIcon);
    SetVerticalOffset(verticalOffset);
    m_overrideHideAnimation.FastForward();
    m_overrideShowAnimation.Play(true);
}

void ToastView::Hide(Done onComplete) { m_overrideHideAnimation.Play(false, std::move(onComplete)); }

void ToastView::StopAllAnimations() {
    m_overrideShowAnimation.Stop();
    m_overrideHideAnimation.Stop();
}

// Only the height changes; x stays as it was placed.
void ToastView::SetVerticalOffset(float offset) { m_container->SetPlace({m_container->Place().x, offset}); }
