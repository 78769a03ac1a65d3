#pragma once

#include "engine/base/Services.h"

#include <functional>
#include <string>
#include <vector>

class NumberFormatUtil;
class RoverDomainController;
class TimeProvider;
struct ExpeditionTeam;

// A way out of the camp, or the team that is on it.
struct ExpeditionRenderData {
    std::string duration;                        // of the whole way; empty while the team rests
    bool rewardReady = false;                    // the team is back
    float progress = 0;                          // 0 to 1
    std::function<std::string()> timerFunc{};    // until it is back; none while it rests

    class Factory;
};

class ExpeditionRenderData::Factory {
public:
    std::vector<ExpeditionRenderData> CreateTeams() const;
    std::vector<ExpeditionRenderData> CreateKinds() const;    // in the order of the domain's list

private:
    ExpeditionRenderData Create(const ExpeditionTeam& team) const;

    Injected<NumberFormatUtil> m_numberFormatUtil;
    Injected<RoverDomainController> m_roverDC;
    Injected<TimeProvider> m_timeProvider;
};
