/*
 * Declares the command that prints the known classes and their fields.
 */
#pragma once

#include <span>
#include <string>

int ListClasses(std::span<const std::string> arguments);
