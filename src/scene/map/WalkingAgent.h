#pragma once

#include "engine/scene/Component.h"

class WalkingGround;

// Walks to wherever it is sent, on the walking ground nearest to it in the tree. It goes round others who
// stand in its way, and everybody keeps his distance: a bunch becomes a file.
class WalkingAgent : public Component {
public:
    float speed = 10;         // units a second
    float turnSpeed = 540;    // degrees a second, while it walks
    float radius = 1.2f;      // of the place it takes up

    // Sets out at once, unless it has been stopped. False if no way leads there: it stays.
    bool SetDestination(const Vec3& point);
    void Stop() { m_isStopped = true; }    // it keeps its destination
    void Resume() { m_isStopped = false; }

    bool IsWalking() const { return !m_isStopped && !m_way.empty(); }
    // At the end of its way, or of as much of it as others leave free.
    bool HasArrived() const { return m_way.empty(); }

protected:
    void OnSwitchOn() override;
    void OnSwitchOff() override;
    void Update() override;

private:
    Vec3 Heading(const Vec3& ahead) const;
    float Pace() const;
    Vec3 KeptApart(Vec3 place, float most) const;
    bool IsEndTaken() const;
    void Face(const Vec3& direction);

    WalkingGround* m_ground = nullptr;
    std::vector<Vec3> m_way;    // corners that are still to come
    Vec3 m_heading{0};
    bool m_isStopped = false;

    HAS_FIELDS(WalkingAgent);
};
