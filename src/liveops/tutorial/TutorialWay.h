#pragma once

#include "engine/base/Services.h"
#include "liveops/tasks/ActionLink.h"

#include <optional>

// The way to the goal of the tutorial's current step, as far as it can be gone right now. A step names only
// its goal: whatever is missing for it comes first, be it a plan, a good, or the coins.
class TutorialWay {
public:
    // None: there is nothing to do but to let the camp work. A link that leads nowhere: the step only wants
    // to be heard.
    std::optional<ActionLink> Next() const;

private:
    Services& m_services = Services::Current();
};
