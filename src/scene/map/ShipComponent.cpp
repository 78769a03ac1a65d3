/*
 * Turns what the simulation says of a porter into his place, facing, animation and load.
 * UpdateShip drives it all: it seeks the way on the first call after Init, places him on the loop
 * by his share of the present leg, turns him, and starts the change of load when the leg changes.
 */
#include "scene/map/ShipComponent.h"

#include "engine/anim/Animator.h"
#include "engine/gfx/Camera.h"
#include "engine/gfx/MeshRenderer.h"
#include "engine/gfx/RenderWorld.h"
#include "engine/scene/Scene.h"
#include "scene/map/PorterWay.h"
#include "scene/map/WalkingGround.h"

#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>

#include <algorithm>

FIELDS(ShipComponent, Component, optional(maxRotationSpeed), required(m_animator), required(m_cargo))

namespace {
constexpr float kMostTurnToCamera = 0.85f;    // of a porter who stands stunned
constexpr float kCargoSeconds = 0.5f;
}    // namespace

void ShipComponent::Init(const WalkingGround* ground, const Vec3& storagePoint, const Vec3& minePosition,
                         const MaterialName& cargoMaterial) {
    m_ground = ground;
    m_storagePosition = storagePoint;
    m_minePosition = minePosition;
    if (MeshRenderer* ore = m_cargo->GetBelow<MeshRenderer>(true)) ore->SetMaterial(cargoMaterial);
    m_toStorage = true;
    m_animator->SetBool("HasCargo", true);
    m_cargo->SetActive(true);
    m_path = AnimationCurve3();
    // UpdateShip doesn't seek again after a failure, so without this he would stay without a way
    // even on new ground.
    m_pathCreationFailed = false;
}

void ShipComponent::OnSwitchOn() {
    // Relies on OnSwitchOff having put the full scale back; a shrunken one read here would become
    // the new measure.
    m_cargoScale = m_cargo->LocalScale();
    m_animator->SetBool("HasCargo", m_toStorage);
}

// A change that was cut short leaves no shrunken load behind.
void ShipComponent::OnSwitchOff() { m_cargo->SetLocalScale(m_cargoScale); }

void ShipComponent::CreatePath() {
    const std::vector<Vec3> corners =
        m_ground ? m_ground->FindWay(m_minePosition, m_storagePosition) : std::vector<Vec3>();
    // A loop needs at least two corners. The failure is remembered so that the search isn't
    // repeated in every frame.
    m_pathCreationFailed = corners.size() < 2;
    if (!m_pathCreationFailed) m_path = MakePorterLoop(corners);
    m_firstFrame = true;
}

void ShipComponent::UpdateShip(float positionRate, bool toStorage, float speed, float stunFactor) {
    if (m_path.IsEmpty() && !m_pathCreationFailed) CreatePath();
    if (m_pathCreationFailed) return;
    // The first half of the loop leads to the mine, the second one home.
    const float place = (toStorage ? positionRate + 1 : positionRate) / 2 * m_path.Length();
    // On the way home a rate of 0.5 gives (0.5 + 1) / 2, three quarters of the loop; on the way
    // out it gives one quarter.
    StepTo(m_path.Evaluate(place));
    Face(m_path.EvaluateDirection(place), stunFactor);
    Animate(speed);
    if (toStorage == m_toStorage) return;
    m_toStorage = toStorage;
    m_animator->SetBool("HasCargo", toStorage);
    ShowCargo(toStorage);
    m_firstFrame = false;
}

// His feet keep to the ground, whatever the simulation calls his speed.
void ShipComponent::StepTo(const Vec3& place) {
    // Measured before he is moved, while his old position is still there; in a frame of no length
    // the last value stays.
    if (const float seconds = DeltaTime(); seconds > 0)
        m_animator->SetFloat("GroundSpeed", glm::distance(place, GetObject().Position()) / seconds);
    GetObject().SetPosition(place);
}

void ShipComponent::Face(Vec3 direction, float stunFactor) {
    const auto looking = [](const Vec3& along) {
        return glm::quatLookAtLH(glm::normalize(along), Vec3(0, 1, 0));
    };
    if (glm::dot(direction, direction) < 1e-12f) return;    // at the end of his way he keeps his facing
    Quat facing = looking(direction);
    const Camera* camera = Injected<RenderWorld>(GetScene().GetServices())->MainCamera();
    if (stunFactor > 0 && camera) {
        Vec3 toCamera = camera->GetObject().Position() - GetObject().Position();
        // Levelled so that he stays upright; a camera straight above him then gives no direction,
        // and he keeps to that of his way.
        toCamera.y = 0;
        if (glm::dot(toCamera, toCamera) >= 0.001f)
            facing = glm::slerp(facing, looking(toCamera), std::min(kMostTurnToCamera * stunFactor, 1.0f));
    }
    const Quat now = GetObject().Rotation();
    // A quaternion and its negative are the same rotation, hence the absolute value; the limit of
    // 1 keeps rounding from pushing acos out of its range.
    const float angle = glm::degrees(2 * std::acos(std::min(std::abs(glm::dot(now, facing)), 1.0f)));
    const float most = maxRotationSpeed * DeltaTime();
    // At 180 degrees a second and 60 frames he may turn 3 degrees a frame, so when he is 90
    // degrees off the share is 1/30. An angle of 0 takes the first branch and is not divided by.
    GetObject().SetRotation(m_firstFrame || angle <= most ? facing : glm::slerp(now, facing, most / angle));
}

void ShipComponent::Animate(float speed) {
    m_animator->SetFloat("Speed", speed);
    const bool isMoving = speed > 0;
    // A trigger goes out only when he starts or stops; the initial -1 keeps the first call from
    // sending one.
    if (m_lastShipSpeed >= 0 && isMoving != (m_lastShipSpeed > 0))
        m_animator->SetTrigger(isMoving ? "Walk" : "Idle");
    m_lastShipSpeed = speed;
}

void ShipComponent::ShowCargo(bool appears) {
    m_cargoChange.Stop();
    m_cargoChange = Run([this, appears]() -> Routine {
        m_cargo->SetActive(true);
        for (float share = 0; share < 1; share += DeltaTime() / kCargoSeconds) {
            m_cargo->SetLocalScale(m_cargoScale * (appears ? share : 1 - share));
            co_await NextFrame{};
        }
        // The loop ends before the exact last scale is set.
        m_cargo->SetLocalScale(appears ? m_cargoScale : Vec3(0));
        m_cargo->SetActive(appears);
    });
}
