/*
 * Turns chiefs into the data their cards show, joining their own fields with multipliers, mine and
 * hired state from the domain controller.
 */
#include "screens/progression/oldChiefs/ManagerRenderData.h"

#include "core/IdleNotation.h"
#include "core/TextFormat.h"
#include "progression/chiefs/ManagerDomainController.h"

#include <algorithm>

namespace {
std::string ValueText(const std::string& pattern, float multiplier) {
    const TextArgument change = FloatExtensions::ToPercentageDelta(multiplier);
    // If the pattern cannot be formatted, it is shown unchanged.
    return FormatText(pattern, {&change, 1}).value_or(pattern);
}
}    // namespace

ManagerRenderData::Factory::Data ManagerRenderData::Factory::Create(const Manager& manager, int index) const {
    auto data = std::make_shared<ManagerRenderData>();
    data->imageKey = manager.iconKey;
    data->index = index;
    data->hasSecondary = manager.HasSecondary();
    data->nameKey = manager.nameKey;
    data->epithetsKey = manager.epithetsKey;
    // Levels count from 0 and stars from 1, so level 0 gives 1 star.
    data->stars = manager.Level() + 1;
    data->maxLevel = manager.IsMaxLevel();
    const auto [primary, secondary] = m_managerDC->GetMultipliers(manager);
    data->primaryStatModName = manager.primaryStat.statNameKey;
    data->primaryStatModValue = ValueText(manager.primaryStat.statValueKey, primary);
    data->secondaryStatModName = manager.secondaryStat.statNameKey;
    data->secondaryStatModValue = ValueText(manager.secondaryStat.statValueKey, secondary);
    data->assignedMineId = m_managerDC->GetAssignedMine(manager).value_or(-1);
    data->hired = m_managerDC->IsHired(manager);
    return data;
}

std::vector<ManagerRenderData::Factory::Data> ManagerRenderData::Factory::Create(
    const std::vector<std::unique_ptr<Manager>>& managers) const {
    std::vector<Data> list;
    // The index is fixed before sorting, so it still points into managers afterwards. Levels 0, 2,
    // 1 give indices 0, 1, 2, and the sorted list carries them as 1, 2, 0.
    for (const auto& manager : managers) list.push_back(Create(*manager, static_cast<int>(list.size())));
    // A stable sort keeps chiefs with equal stars in their given order.
    std::ranges::stable_sort(list, std::greater(), [](const Data& each) { return each->stars; });
    return list;
}
