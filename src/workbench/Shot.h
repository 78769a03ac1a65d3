#pragma once

#include <span>
#include <string>

int Shot(std::span<const std::string> arguments);
