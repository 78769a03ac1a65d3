/*
 * Walks a unit to a point and runs a callback when it gets there. GoToTarget stores the goal and
 * the callback, LateUpdate watches for the arrival, and subclasses chain their work through that
 * callback. One walk and one turn can be under way at a time.
 */
#include "films/tuskhold/TuskholdUnit.h"

#include "engine/anim/Animator.h"
#include "films/tuskhold/TuskholdMain.h"
#include "scene/map/WalkingAgent.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>

#include <utility>

FIELDS(TuskholdUnit, Component)

void TuskholdUnit::OnCreate() {
    m_animator = GetObject().Get<Animator>();
    m_agent = &GetObject().Add<WalkingAgent>();
}

void TuskholdUnit::Init() {
    // Start and a spawner may both call this; only the first call counts.
    if (std::exchange(m_initialized, true)) return;
    m_animator->SetFloat("Speed", 3);
    m_animator->SetTrigger("Idle");
}

void TuskholdUnit::GoToTarget(const Vec3& point, Arrived onArrived) {
    // A turn still running would go on setting the rotation while he walks.
    m_turning.Stop();
    m_agent->Resume();
    m_walking = m_agent->SetDestination(point);
    // Without a way there he stands idle, and the new callback is dropped without being called.
    if (!m_walking) return Idle();
    m_animator->SetTrigger("Walk");
    m_animator->ResetTrigger("Idle");
    m_target = point;
    m_onArrived = std::move(onArrived);
}

void TuskholdUnit::GoTo(const TuskholdSelectable& target, Arrived onArrived) {
    GoToTarget(target.GetNearestPosition(GetObject().Position()), std::move(onArrived));
}

void TuskholdUnit::LateUpdate() {
    constexpr float kNear = 1.5f;
    if (!m_walking) return;
    // Others may stand on the very spot, or the ground may end before it.
    if (glm::distance(GetObject().Position(), m_target) >= kNear && !m_agent->HasArrived()) return;
    m_walking = false;
    m_agent->Stop();
    // The callback is taken out before it runs, because it may give the next order and store a new
    // one in the same member. A porter does so at every stop.
    if (const Arrived onArrived = std::exchange(m_onArrived, nullptr)) onArrived();
}

void TuskholdUnit::Idle() {
    m_animator->SetTrigger("Idle");
    m_animator->ResetTrigger("Walk");
}

void TuskholdUnit::DoAction(TuskholdSelectable& target) {
    if (target.type == TuskholdSelectableType::Ground)
        GoToTarget(target.Main().GroundUnder(target.LastClick()));
}

void TuskholdUnit::TurnTo(const Vec3& direction) {
    m_turning.Stop();
    // The direction must not be zero, as it is normalized here.
    m_turning = Run([this, from = GetObject().Forward(), to = glm::normalize(direction)]() -> Routine {
        for (float time = 0; time < 1;) {
            // Capped at 1, so the last step faces exactly the wanted way even after a long frame.
            time = std::min(time + DeltaTime(), 1.0f);
            const Vec3 forward = glm::mix(from, to, time);
            if (glm::length(forward) > 0.01f)    // halfway between opposite directions lies none
                GetObject().SetRotation(glm::quatLookAtLH(glm::normalize(forward), Vec3(0, 1, 0)));
            co_await NextFrame{};
        }
    });
}
