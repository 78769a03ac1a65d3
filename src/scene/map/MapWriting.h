#pragma once

#include "engine/base/Services.h"

class RenderWorld;

// How numbers and prices are written over the camp.
class MapWriting {
public:
    // A share: 1 in the usual picture and in wider ones. From nearby they would cover what one has come to
    // see, so there they look as large as in the usual one.
    float Size() const;

private:
    Injected<RenderWorld> m_renderWorld;
};
