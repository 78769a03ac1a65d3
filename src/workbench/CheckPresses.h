#pragma once

#include <string>
#include <vector>

class Object;

// Presses every button of a view, and names those that one sees and that show nothing of it.
std::vector<std::string> FindMuteButtons(const Object& view);
