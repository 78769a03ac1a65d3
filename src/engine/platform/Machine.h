#pragma once

#include <string>

// What the game may know of the machine it runs on.
namespace Machine {
int MemoryMegabytes();

// Opens a web address in the player's browser. Only http and https; false, with an error line, for anything
// else or where there is no browser.
bool OpenInBrowser(const std::string& address);
}    // namespace Machine
