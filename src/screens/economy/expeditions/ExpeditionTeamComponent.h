#pragma once

#include "engine/scene/Component.h"

#include <functional>

class BaseButton;
class Slider;
class UILocalizedText;
class UITimer;
struct ExpeditionRenderData;

// A team that can be sent out, is on its way, or is back.
class ExpeditionTeamComponent : public Component {
public:
    void Initialize(const ExpeditionRenderData& data);
    void SetListener(const std::function<void()>& onClick);    // of whichever button stands there

private:
    Object* m_infoContainer = nullptr;
    BaseButton* startButton = nullptr;
    Slider* m_slider = nullptr;
    UITimer* m_timer = nullptr;
    BaseButton* claimButton = nullptr;

    HAS_FIELDS(ExpeditionTeamComponent);
};

// A way to choose.
class RoverMissionComponent : public ExpeditionTeamComponent {
public:
    void Initialize(const ExpeditionRenderData& data);

private:
    UILocalizedText* m_durationLabel = nullptr;

    HAS_FIELDS(RoverMissionComponent);
};
