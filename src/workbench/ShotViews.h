/*
 * Declares a command that pictures one view and answers with an exit code.
 */
#pragma once

#include <span>
#include <string>

int ShotView(std::span<const std::string> arguments);
