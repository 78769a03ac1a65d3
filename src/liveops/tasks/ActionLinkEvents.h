#pragma once

#include "engine/base/Event.h"

// What the rules hear of action links. The screens follow them, and raise this.
class ActionLinkEvents {
public:
    Event<> onTaskActionLinkExecutionStart;    // somebody asked the way, also of a step that has none
};
