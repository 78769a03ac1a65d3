/*
 * Scales outermost overlays so that their units fit the window, and tells the interface when a
 * canvas is switched on or off. The interface calls FitToWindow again when the window changes.
 */
#include "engine/ui/Canvas.h"

#include "engine/ui/Interface.h"
#include "engine/ui/Rectangle.h"

#include <cmath>

FIELDS(Canvas, Component, optional(space), optional(sortingOrder), optional(match))
FIELDS(CanvasGroup, Component, optional(alpha), optional(takesHits))

bool Canvas::IsNested() const {
    const Object* parent = GetObject().Parent();
    return parent && parent->GetAbove<Canvas>();
}

float Canvas::Scale() const {
    if (space == Space::World) return 1;
    const Object* above = IsNested() ? GetObject().Parent() : nullptr;
    // A nested canvas asks the one above it, up to the outermost, whose scale FitToWindow has set.
    return above ? above->GetAbove<Canvas>()->Scale() : LocalScale().x;
}

void Canvas::OnSwitchOn() {
    m_interface->Enter(*this);
    if (space == Space::Overlay && !IsNested()) FitToWindow(m_interface->WindowSize());
}

void Canvas::OnSwitchOff() { m_interface->Leave(*this); }

void Canvas::FitToWindow(Vec2 window) {
    Rectangle* rectangle = GetObject().Get<Rectangle>();
    if (!rectangle || window.x <= 0 || window.y <= 0) return;
    const float used = match >= 0 ? match : std::floor(window.y / window.x) < 2 ? 1.0f : 0.0f;
    // A window of 1080 x 2400 is at least twice as high as wide: scale 1, size 1080 x 2400. One of
    // 1536 x 2048 keeps the height: scale 1.067, size 1440 x 1920.
    const float scale = std::pow(window.x / 1080, 1 - used) * std::pow(window.y / 1920, used);
    if (LocalScale().x != scale) SetLocalScale(Vec3(scale));
    // A root stands by itself: its place is that of its object, in pixels.
    const Vec2 size = window / scale, place = window * rectangle->Pivot();
    if (rectangle->AnchorFrom() != rectangle->AnchorTo()) rectangle->SetAnchors(Vec2(0.5f), Vec2(0.5f));
    if (rectangle->ExtraSize() != size) rectangle->SetExtraSize(size);
    if (rectangle->Place() != place) rectangle->SetPlace(place);
}
