#include "presentation/ScreenLocker.h"

#include "engine/base/Log.h"

void ScreenLocker::Fade(bool isOut, Done onComplete) {
    if (IsScreenOverlayLocked())
        return LogError(this, "Can't use fade with overlay screen lock simultaneously");
    if (onFade.HasSubscribers())
        onFade.Raise(isOut, onComplete);
    else if (onComplete)    // nobody draws
        onComplete();
}
