#pragma once

#include "engine/nav/Ways.h"
#include "engine/scene/Component.h"

#include <memory>

class WalkingAgent;

// The ground that the orcs of an area walk on, above them in the tree.
class WalkingGround : public Component {
public:
    // Its corners; empty if there is none.
    std::vector<Vec3> FindWay(const Vec3& from, const Vec3& to) const;

    // Those who walk freely on it, and keep apart.
    void Enter(WalkingAgent& agent) { m_agents.push_back(&agent); }
    void Leave(WalkingAgent& agent) { std::erase(m_agents, &agent); }
    const std::vector<WalkingAgent*>& Agents() const { return m_agents; }

protected:
    void OnCreate() override;

private:
    std::string ways;           // the baked mesh: "env/area3.ways"
    bool endsBeside = false;    // the last steps lead off the ways, to a porter's own place
    std::unique_ptr<Ways> m_ways;
    std::vector<WalkingAgent*> m_agents;

    HAS_FIELDS(WalkingGround);
};
