#pragma once

#include "engine/base/Json.h"

#include <functional>
#include <string>

class Object;

// Turns the short text of an animation into the fields of the game's animation component:
//     { "fwd": 0.3, "back": 0.2, "tweens": ["alpha 0 1 Linear 0 0.6", "moveY 80 0 OutBack"] }
// A tween is "<alpha|moveX|moveY|punch|dscale> FROM TO [EASE] [BEGIN END] [@id]"; without an id it moves its
// own node. Values at rest are those that the moved node has now.
// "find" answers the object of such an id, or none.
Json ReadAnimation(const Json& animation, const std::function<Object*(const std::string&)>& find,
                   std::string& message);
