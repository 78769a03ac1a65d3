/*
 * Default entry and exit: each sets the active flag first, then reports back at once.
 */
#include "presentation/Activity.h"

FIELDS(Activity, Typed)

bool Activity::OnActivityEnter(EntranceData, Callback onEntered) {
    m_isActive = true;
    onEntered(*this);
    return true;
}

void Activity::OnActivityExit(Callback onExited) {
    m_isActive = false;
    if (onExited) onExited(*this);
}
