#pragma once

#include "core/ItemType.h"
#include "core/StatTarget.h"

// What a step of colonization takes.
class ColonizationTask : public StatTargetOf<ColonizationTask> {
public:
    ItemMap materials;
};
