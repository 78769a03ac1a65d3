#pragma once

#include <span>
#include <string>

// The workbench's command: lets the bot play, and tells when it got where, what it waited for and what it
// earned. Fails when it met a dead end.
int Bot(std::span<const std::string> arguments);
