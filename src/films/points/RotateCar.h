#pragma once

#include "engine/scene/Component.h"

// Turns like something that is for sale.
class RotateCar : public Component {
protected:
    void Update() override;

private:
    HAS_FIELDS(RotateCar);
};
