#pragma once

#include "engine/scene/Component.h"

// Swells for a moment every four seconds, like the badge that says "look here". All of them together, so that
// the screen stays calm in between. It goes on behind a popup.
class BeckoningUI : public Component {
protected:
    void Update() override;
    void OnSwitchOff() override { SetLocalScale(Vec3(1)); }

    HAS_FIELDS(BeckoningUI);
};
