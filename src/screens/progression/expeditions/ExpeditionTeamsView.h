#pragma once

#include "presentation/PopupView.h"

#include <vector>

class ExpeditionTeamComponent;
struct ExpeditionRenderData;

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
