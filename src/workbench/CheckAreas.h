#pragma once

#include <set>
#include <string>
#include <vector>

class Object;

// What one area costs to draw with everything built.
struct AreaCost {
    int triangles = 0;      // that stand still
    int fullestView = 0;    // of them, at the camera's usual field of view
};

// Proves an area sound whose scene is on the stage: every porter has a way home, no building is higher than
// it can sink, and it keeps within the budgets.
AreaCost CheckArea(Object& scene, std::set<std::string>& faults);
