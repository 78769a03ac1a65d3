/*
 * Declares the controller that links the team popup with the rover domain, where the state of the
 * teams is kept.
 */
#pragma once

#include "presentation/ShownTime.h"
#include "presentation/ViewOwner.h"
#include "screens/progression/expeditions/ExpeditionRenderData.h"
#include "screens/progression/expeditions/ExpeditionTeamsView.h"

// Sends the teams of the camp out and takes them back in.
class ExpeditionTeamsController : public ViewOwner<ExpeditionTeamsView> {
public:
    void Initialize() override { Open(); }

private:
    void ShowData(ExpeditionTeamsView& view) override;
    void HandleTeamClicked(int team);
    // Must follow each change of a team, as it also resets m_shownTime.
    void UpdateViewData();

    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<ExpeditionRenderData::Factory> m_renderDataFactory;
    Injected<RoverDomainController> m_roverDC;
    // Waits for one return at a time, the nearest.
    ShownTime m_shownTime;

    HAS_FIELDS(ExpeditionTeamsController);
};
