/*
 * Declares two entry points that take their arguments as strings and return an int.
 */
#pragma once

#include <span>
#include <string>

int Check(std::span<const std::string> arguments);
int Sheet(std::span<const std::string> arguments);
