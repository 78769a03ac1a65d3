#pragma once

#include "engine/scene/Component.h"
#include "films/tuskhold/TuskholdSelectable.h"

#include <functional>

class Animator;
class WalkingAgent;

ENUM(CargoType, None, Ore, Boots)

// An orc of Tuskhold who goes where he is sent, and does there what he can.
class TuskholdUnit : public Component, public ISelectable {
public:
    using Arrived = std::function<void()>;

    void Init();    // by the first who needs him
    virtual void DoAction(TuskholdSelectable& target);
    virtual void Idle();
    // A later order takes the place of this one, with what was to follow it.
    virtual void GoToTarget(const Vec3& point, Arrived onArrived);
    void GoToTarget(const Vec3& point) {
        GoToTarget(point, [this] { Idle(); });
    }
    void TurnTo(const Vec3& direction);

    bool IsWalking() const { return m_walking; }
    CargoType Cargo() const { return m_cargoType; }

protected:
    void OnCreate() override;
    void Start() override { Init(); }
    void LateUpdate() override;

    // To the edge of something.
    void GoTo(const TuskholdSelectable& target, Arrived onArrived);
    void GoTo(const TuskholdSelectable& target) {
        GoTo(target, [this] { Idle(); });
    }

    Animator* m_animator = nullptr;
    CargoType m_cargoType = CargoType::None;

private:
    WalkingAgent* m_agent = nullptr;
    bool m_initialized = false;
    bool m_walking = false;
    Vec3 m_target{0};
    Arrived m_onArrived;
    RoutineHandle m_turning;

    HAS_FIELDS(TuskholdUnit);
};
