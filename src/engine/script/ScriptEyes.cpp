/*
 * Finds objects for a script and tells where they are and what they say. An object with a
 * Rectangle is placed by that alone; any other is seen through the main camera, and has no place
 * while there is none.
 */
#include "engine/script/ScriptEyes.h"

#include "engine/gfx/Camera.h"
#include "engine/gfx/RenderWorld.h"
#include "engine/input/Collider.h"
#include "engine/scene/FieldPath.h"
#include "engine/ui/Label.h"
#include "engine/ui/Rectangle.h"

Object* ScriptEyes::FindBelow(Component& view, std::string_view path) const {
    return FindByFields(view, path);
}

std::optional<Vec2> ScriptEyes::MiddleOf(const Object& object) const {
    if (const Rectangle* rectangle = object.Get<Rectangle>()) return rectangle->WorldCenter();
    const Camera* camera = m_world->MainCamera();
    if (!camera) return std::nullopt;
    const Collider* collider = object.GetBelow<Collider>();
    // Without a collider at or below it, the object's own position stands in for the centre of the
    // bounds.
    const Vec3 place = camera->ToScreen(collider ? collider->WorldBounds().Centre() : object.Position());
    if (place.z < 0) return std::nullopt;    // behind the camera
    return Vec2(place);
}

std::optional<std::string> ScriptEyes::TextOf(const Object& object) const {
    const Label* label = object.GetBelow<Label>();
    return label ? std::optional(label->Text()) : std::nullopt;
}
