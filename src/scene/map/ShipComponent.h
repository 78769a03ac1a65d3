#pragma once

#include "engine/gfx/Material.h"
#include "engine/scene/Component.h"
#include "scene/map/AnimationCurve3.h"

class Animator;
class WalkingGround;

// A porter on the map. He doesn't walk by himself: where he is, whether he carries and how fast he goes is
// what the simulation says. Here that becomes a place on his loop, a facing, and a load on his back.
class ShipComponent : public Component {
public:
    // The way is sought anew with his next step.
    void Init(const WalkingGround* ground, const Vec3& storagePoint, const Vec3& minePosition,
              const MaterialName& cargoMaterial);

    // One frame: the share of his present leg, whether he carries ore home, his speed, and how stunned he is,
    // 0 to 1.
    void UpdateShip(float positionRate, bool toStorage, float speed, float stunFactor);

protected:
    void OnSwitchOn() override;
    void OnSwitchOff() override;

private:
    void CreatePath();
    void StepTo(const Vec3& place);
    void Face(Vec3 direction, float stunFactor);
    void Animate(float speed);
    void ShowCargo(bool appears);

    float maxRotationSpeed = 180;    // degrees a second
    Animator* m_animator = nullptr;
    Object* m_cargo = nullptr;    // the ore on his back

    const WalkingGround* m_ground = nullptr;
    Vec3 m_storagePosition{0}, m_minePosition{0};
    AnimationCurve3 m_path;    // there and back
    bool m_pathCreationFailed = false;
    bool m_toStorage = true;
    bool m_firstFrame = true;    // he faces his way at once, instead of turning
    float m_lastShipSpeed = -1;
    Vec3 m_cargoScale{1};
    RoutineHandle m_cargoChange;

    HAS_FIELDS(ShipComponent);
};
