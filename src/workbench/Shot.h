/*
 * Declares two commands that take their arguments and answer with an exit code.
 */
#pragma once

#include <span>
#include <string>

int Shot(std::span<const std::string> arguments);
int Look(std::span<const std::string> arguments);
