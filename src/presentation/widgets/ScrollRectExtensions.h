#pragma once

#include "engine/base/Math.h"

#include <functional>

class Rectangle;
class ScrollView;

// Brings a part of a long list into view.
namespace ScrollRectExtensions {
// Where the content must stand for this child to be at the view's origin; on an axis that doesn't scroll,
// where it is. Lays everything out first.
Vec2 GetContentPositionToSnap(ScrollView& view, Rectangle& child);

// Glides there, a little short of it, on game time.
void StartScrollTo(ScrollView& view, Rectangle& child, float seconds,
                   std::function<void()> onComplete = nullptr);
}    // namespace ScrollRectExtensions
