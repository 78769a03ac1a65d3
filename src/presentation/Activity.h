#pragma once

#include "engine/base/Fields.h"

#include <functional>
#include <memory>

// With what a screen is entered, and entered again on the way back. Each activity has its own kind, a nested
// TransitionData.
struct IActivityTransitionData {
    virtual ~IActivityTransitionData() = default;
};
using EntranceData = std::shared_ptr<const IActivityTransitionData>;    // may be none

// One screen state of the game: the start-up, the login, the camp, the shop. Exactly one is current at a
// time. It is made anew for every entry, and dies at the end of the frame in which the next one has taken
// over.
class Activity : public Typed {
public:
    using Callback = std::function<void(Activity&)>;

    // Whether the way back leads here again.
    virtual bool RestoreOnNavigationBack() const { return true; }

    virtual bool OnInit() { return true; }    // false: it isn't entered at all
    // Starts the screen and says when it is there, at once or later. False refuses.
    virtual bool OnActivityEnter(EntranceData data, Callback onEntered);
    virtual void OnUpdate() {}    // every frame while it is current
    virtual void OnActivityExit(Callback onExited);
    // What brings back the screen as it is now.
    virtual EntranceData GetActivityEntranceData() const { return nullptr; }

    bool IsActive() const { return m_isActive; }

private:
    bool m_isActive = false;

    HAS_FIELDS(Activity);
};
