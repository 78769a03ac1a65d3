#pragma once

#include <string>

// A box of the desktop's own, for what has to be said while the game has no window or can't have one. Comes
// back when the player has closed it, and at once where there is no desktop.
void ShowMessageBox(const std::string& title, const std::string& text);
