#pragma once

#include "engine/base/Json.h"

#include <string>

class Rectangle;

// Sets a rectangle from what a view file says. False, with a message, if it can't be understood.
bool ReadRectangle(Rectangle& rectangle, const Json& value, std::string& message);
