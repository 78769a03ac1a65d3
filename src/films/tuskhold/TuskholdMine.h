#pragma once

#include "films/tuskhold/TuskholdSelectable.h"

class TuskholdMine : public Component, public ISelectable {
public:
    Object* minerPoint = nullptr;     // where he stands
    Object* centerPoint = nullptr;    // what he strikes at

private:
    HAS_FIELDS(TuskholdMine);
};
