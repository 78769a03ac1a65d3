#pragma once

#include "presentation/PopupView.h"
#include "presentation/ShownTime.h"
#include "presentation/ViewOwner.h"
#include "screens/economy/expeditions/ExpeditionRenderData.h"

#include <vector>

class ExpeditionTeamComponent;

// The teams of the camp: who rests, who is away, who is back.
class ExpeditionTeamsView : public PopupView {
public:
    void UpdateViewData(const std::vector<ExpeditionRenderData>& teams);

    Event<int> onTeamButtonClicked;    // index of the team

protected:
    void WireWidgets() override;

private:
    std::vector<ExpeditionTeamComponent*> m_teams;

    HAS_FIELDS(ExpeditionTeamsView);
};

// Sends the teams of the camp out and takes them back in.
class ExpeditionTeamsController : public ViewOwner<ExpeditionTeamsView> {
public:
    void Initialize() override { Open(); }

private:
    void ShowData(ExpeditionTeamsView& view) override;
    void HandleTeamClicked(int team);
    void UpdateViewData();

    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<ExpeditionRenderData::Factory> m_renderDataFactory;
    Injected<RoverDomainController> m_roverDC;
    ShownTime m_shownTime;

    HAS_FIELDS(ExpeditionTeamsController);
};
