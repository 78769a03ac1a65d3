#pragma once

#include <span>
#include <string>

// Bakes the mesh of ways of one area from the model of its walkable ground.
int BakeWays(std::span<const std::string> arguments);
