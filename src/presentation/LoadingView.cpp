/*
 * Keeps the start button disabled until Close arms it. The tap then hides the view, releases it,
 * and only after that runs the callback given to Close.
 */
#include "presentation/LoadingView.h"

#include "presentation/widgets/BaseButton.h"

FIELDS(LoadingView, TransitionView, required(m_startButton))

void LoadingView::Initialize() {
    ReSetButtonCallback(m_startButton, [this] { OnStartPressed(); });
    m_startButton->SetInteractable(false);
    m_startButton->SetText("#LOADING_LOADING");
}

void LoadingView::Close(Done onOpened) {
    m_onClose = std::move(onOpened);
    m_startButton->SetInteractable(true);
    m_startButton->SetText("#LOADING_START");
}

void LoadingView::OnStartPressed() {
    m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
    SetViewActive(false, [this] {
        // Taken into a local first, so that the call after the release needs no member of the
        // view.
        const Done onClose = std::exchange(m_onClose, nullptr);
        ReleaseAndEvict();
        if (onClose) onClose();
    });
}
