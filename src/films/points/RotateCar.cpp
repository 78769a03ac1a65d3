#include "films/points/RotateCar.h"

#include <glm/gtc/quaternion.hpp>
#include <glm/trigonometric.hpp>

FIELDS(RotateCar, Component)

void RotateCar::Update() {
    constexpr float kSpeed = 30;    // degrees a second
    SetLocalRotation(LocalRotation() * glm::angleAxis(glm::radians(kSpeed * DeltaTime()), Vec3(0, 1, 0)));
}
