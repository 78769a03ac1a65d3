#pragma once

#include "engine/base/Services.h"
#include "engine/scene/Component.h"

class Models;

// Three points: the smallest cloud there is, to see whether any are drawn.
class PointCloud : public Component {
protected:
    void Start() override;

private:
    Injected<Models> m_models;

    HAS_FIELDS(PointCloud);
};
