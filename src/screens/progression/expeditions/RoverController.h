/*
 * Declares the popup controller that asks for one expedition and answers through a callback.
 */
#pragma once

#include "economy/camp/RoverDomainController.h"
#include "presentation/ViewOwner.h"
#include "screens/progression/expeditions/ExpeditionRenderData.h"
#include "screens/progression/expeditions/RoverView.h"

// Asks where a team shall go.
class RoverController : public ViewOwner<RoverView> {
public:
    using Chosen = std::function<void(const ExpeditionDefinition&)>;
    // The callback runs once a mission is clicked, before the popup shuts; closing without a
    // choice doesn't call it from here.
    void Initialize(Chosen onMissionSelected);

private:
    void ShowData(RoverView& view) override;
    void HandleMissionClicked(int index);

    Injected<ExpeditionRenderData::Factory> m_renderDataFactory;
    Injected<RoverDomainController> m_roverDC;
    Chosen m_onMissionSelected;

    HAS_FIELDS(RoverController);
};
