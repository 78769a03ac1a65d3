#pragma once

#include "engine/scene/Object.h"

#include <functional>

// How things come and change in Tuskhold.
namespace tuskhold {
void PunchBuilding(Object& building);    // broad and flat, then slim, until it rests
void PunchBubble(Object& bubble);        // the same for small things that are new

// Falls from the sky to where it stands, and lands with a punch.
void Drop(Object& building, std::function<void()> onLanded = nullptr);

// Shows a bar, fills it, and hides it again.
void FillBar(Object& bar, float seconds, std::function<void()> onFull);
}    // namespace tuskhold
