#include "engine/scene/Component.h"

#include <glm/gtc/quaternion.hpp>
#include <glm/trigonometric.hpp>

// Turns like something that is for sale.
class RotateCar : public Component {
protected:
    void Update() override;

private:
    HAS_FIELDS(RotateCar);
};

FIELDS(RotateCar, Component)

void RotateCar::Update() {
    constexpr float kSpeed = 30;    // degrees a second
    SetLocalRotation(LocalRotation() * glm::angleAxis(glm::radians(kSpeed * DeltaTime()), Vec3(0, 1, 0)));
}
