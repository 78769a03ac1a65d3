#pragma once

#include "data/ItemType.h"
#include "economy/StatTarget.h"

// What a step of colonization takes.
class ColonizationTask : public StatTargetOf<ColonizationTask> {
public:
    ItemMap materials;
};
