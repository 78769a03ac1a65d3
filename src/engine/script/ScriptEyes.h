#pragma once

#include "engine/base/Math.h"
#include "engine/base/Services.h"

#include <optional>
#include <string>
#include <string_view>

class Component;
class Object;
class RenderWorld;

// How a script finds what it names, and what it sees of it: interface by rectangles and labels, things of the
// scene by their colliders before the main camera. Views with names of their own say more.
class ScriptEyes {
public:
    explicit ScriptEyes(Services& services) : m_world(services) {}
    virtual ~ScriptEyes() = default;

    virtual Object* FindBelow(Component& view, std::string_view path) const;    // by the names of fields
    // Pixels from the window's lower left corner; none if it has no place there.
    virtual std::optional<Vec2> MiddleOf(const Object& object) const;
    // Its own, or the first inside it.
    virtual std::optional<std::string> TextOf(const Object& object) const;

private:
    Injected<RenderWorld> m_world;
};
