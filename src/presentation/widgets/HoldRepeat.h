#pragma once

#include "engine/scene/Routine.h"

// What a button does while it is held: slowly at first, then faster and faster, until the routine is stopped.
// In the end it acts several times at once, and only the first of them may be heard.
Routine RepeatWhileHeld(std::function<void(bool isHeard)> act);
