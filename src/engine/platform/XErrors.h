#pragma once

#include <functional>

// X11 ends a program in the middle of a call when it refuses something, and when the player logs out. From
// now on a refusal is a warning, after which the call fails, and whoever logs out is heard: "onLost" has the
// last moment before the program ends. Other desktops tell such things as events; there nothing is changed.
void HandleXErrors(std::function<void()> onLost);
