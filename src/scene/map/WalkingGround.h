#pragma once

#include "engine/nav/Ways.h"
#include "engine/scene/Component.h"

#include <memory>

// The ground that the orcs of an area walk on, above them in the tree.
class WalkingGround : public Component {
public:
    std::vector<Vec3> FindWay(const Vec3& from,
                              const Vec3& to) const;    // its corners; empty if there is none

protected:
    void OnCreate() override;

private:
    std::string ways;    // the baked mesh: "env/area3.ways"
    std::unique_ptr<Ways> m_ways;

    HAS_FIELDS(WalkingGround);
};
