#include "presentation/TransitionView.h"

FIELDS(TransitionView, View)
FIELDS(TransitionFadeView, TransitionView)

void TransitionFadeView::Close(Done onOpened) {
    if (onOpened) onOpened();    // the new screen begins while it gets light
    SetViewActive(false);
}
