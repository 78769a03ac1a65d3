#pragma once

#include "engine/scene/Routine.h"

class BaseButton;

// What a button does while it is held: slowly at first, then faster and faster. In the end it acts several
// times at once, and only the first of them may be heard. What has turned the button grey, or taken it away,
// was the last, even if it comes back under the same finger.
Routine RepeatWhileHeld(const BaseButton& button, std::function<void(bool isHeard)> act);
