#pragma once

#include "core/RenderController.h"
#include "engine/scene/Component.h"

class ScrollView;

// Stands on a scroll view: while that moves fast, the game draws more frames.
class ScrollFpsBooster : public Component {
protected:
    void Update() override;
    void OnSwitchOff() override { Boost(false); }

private:
    void Boost(bool on);

    int m_boostLevel = 60;    // or 120
    bool m_boosting = false;
    Injected<RenderController> m_renderController;

    HAS_FIELDS(ScrollFpsBooster);
};
