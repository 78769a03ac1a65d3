#pragma once

#include "presentation/PopupView.h"

#include <vector>

class RoverMissionComponent;
struct ExpeditionRenderData;

// The ways out of the camp, to choose one.
class RoverView : public PopupView {
public:
    void UpdateViewData(const std::vector<ExpeditionRenderData>& ways);

    Event<int> onMissionButtonClicked;    // place in the list

protected:
    void WireWidgets() override;

private:
    std::vector<RoverMissionComponent*> m_missions;    // the shortest first

    HAS_FIELDS(RoverView);
};
