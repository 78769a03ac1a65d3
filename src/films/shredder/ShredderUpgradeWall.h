#pragma once

#include "engine/scene/Component.h"

// Holds a weak machine back, as long as it stands.
class ShredderUpgradeWall : public Component {
protected:
    void OnCreate() override;

private:
    HAS_FIELDS(ShredderUpgradeWall);
};
