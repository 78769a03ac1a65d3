#pragma once

#include "engine/base/Services.h"
#include "presentation/widgets/TileRenderData.h"

#include <vector>

class Manager;
class ManagerDomainController;

// A chief of the older kind on his card. His index is his place in the list from which he was taken.
struct ManagerRenderData : TileRenderData {
    bool hasSecondary = false;
    std::string nameKey, epithetsKey;
    int stars = 0;    // from 1 on
    bool maxLevel = false;
    std::string primaryStatModName, primaryStatModValue;    // "Mine\nRate", "+25%"
    std::string secondaryStatModName, secondaryStatModValue;
    int assignedMineId = -1;    // where he works; -1: he is at rest
    bool hired = false;

    bool IsAssigned() const { return assignedMineId != -1; }

    class Factory;
};

class ManagerRenderData::Factory {
public:
    using Data = std::shared_ptr<ManagerRenderData>;
    Data Create(const Manager& manager, int index = 0) const;
    // The best ones first.
    std::vector<Data> Create(const std::vector<std::unique_ptr<Manager>>& managers) const;

private:
    Injected<ManagerDomainController> m_managerDC;
};
