#include "engine/gfx/Light.h"

#include "engine/gfx/RenderWorld.h"

FIELDS(Light, Component, optional(kind), optional(color), optional(intensity), optional(range),
       optional(fades), optional(outerAngle), optional(innerAngle), optional(castsShadows),
       optional(shadowBias), optional(normalBias), optional(shadowNear))

void Light::OnSwitchOn() { m_world->Enter(*this); }
void Light::OnSwitchOff() { m_world->Leave(*this); }
