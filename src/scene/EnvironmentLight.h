#pragma once

#include "engine/base/Services.h"
#include "engine/scene/Component.h"

class RenderContext;

// The light that comes from everywhere: one colour from above, one from the horizon, one from the ground. All
// are linear. While it is off there is none.
class EnvironmentLight : public Component {
public:
    float intensity = 1;
    Color skyColor, horizonColor, groundColor;

    void Lerp(const EnvironmentLight& a, const EnvironmentLight& b,
              float share);    // takes what lies between
    void Tween(const EnvironmentLight& a, const EnvironmentLight& b, float seconds);

protected:
    void LateUpdate() override;
    void OnSwitchOff() override;

private:
    Injected<RenderContext> m_context;

    HAS_FIELDS(EnvironmentLight);
};
