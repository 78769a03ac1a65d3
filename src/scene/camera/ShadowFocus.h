#pragma once

#include "engine/base/Services.h"
#include "engine/scene/Component.h"

class Light;
class RenderWorld;

// Stands below a camera that wanders over wide land. The sun's shadow map covers only a part of it, and turns
// to where the camera looks. The sun itself stays in its place, so no shadow moves; and it turns in wide
// steps, for each of them draws the whole map anew.
class ShadowFocus : public Component {
protected:
    void LateUpdate() override;

private:
    Light* FindSun() const;

    float step = 60;    // units between the middle of the view and that of the map

    Injected<RenderWorld> m_world;

    HAS_FIELDS(ShadowFocus);
};
