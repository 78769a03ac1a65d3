/*
 * Hands the clicks of both arrow buttons on as events; whoever listens decides where they lead.
 */
#include "screens/home/MineNavigationView.h"

#include "presentation/widgets/BaseButton.h"

FIELDS(MineNavigationView, View, required(m_prevButton), required(m_nextButton))

void MineNavigationView::WireWidgets() {
    View::WireWidgets();
    ReSetButtonCallback(m_prevButton, Tell(onPrevButtonClicked));
    ReSetButtonCallback(m_nextButton, Tell(onNextButtonClicked));
}
