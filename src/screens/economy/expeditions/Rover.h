#pragma once

#include "economy/expeditions/RoverDomainController.h"
#include "presentation/PopupView.h"
#include "presentation/ViewOwner.h"
#include "screens/economy/expeditions/ExpeditionRenderData.h"

#include <vector>

class RoverMissionComponent;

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

// Asks where a team shall go.
class RoverController : public ViewOwner<RoverView> {
public:
    using Chosen = std::function<void(const ExpeditionDefinition&)>;
    void Initialize(Chosen onMissionSelected);

private:
    void ShowData(RoverView& view) override;
    void HandleMissionClicked(int index);

    Injected<ExpeditionRenderData::Factory> m_renderDataFactory;
    Injected<RoverDomainController> m_roverDC;
    Chosen m_onMissionSelected;

    HAS_FIELDS(RoverController);
};
