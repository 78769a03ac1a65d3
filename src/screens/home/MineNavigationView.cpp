#include "screens/home/MineNavigationView.h"

#include "presentation/widgets/BaseButton.h"

FIELDS(MineNavigationView, View, required(m_prevButton), required(m_nextButton))

void MineNavigationView::WireWidgets() {
    View::WireWidgets();
    const auto tells = [this](const Event<>& event) {
        return [this, &event] {
            m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
            event.Raise();
        };
    };
    ReSetButtonCallback(m_prevButton, tells(onPrevButtonClicked));
    ReSetButtonCallback(m_nextButton, tells(onNextButtonClicked));
}
