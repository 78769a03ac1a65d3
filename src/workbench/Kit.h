#pragma once

#include <span>
#include <string>

// The workbench's command: one picture of everything that views are made of, each thing with its name.
int Kit(std::span<const std::string> arguments);
