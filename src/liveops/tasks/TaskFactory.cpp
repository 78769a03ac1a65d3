/*
 * Turns a TaskType into a new task through a table of function pointers, one row for each type.
 * Create uses the type as the index and calls the MakeTask found there with the services of the
 * factory. Types without a class hold nullptr in the table, so the rows after them keep their
 * places.
 */
#include "liveops/tasks/TaskFactory.h"

#include <iterator>

// Each stands with its class in liveops/tasks.
template <class Kind>
std::unique_ptr<Task> MakeTask(Services& services);

// Declarations are enough, because only the addresses of the MakeTask functions are taken here.
// They stand outside the unnamed namespace below, since a class declared inside it would be a
// different type.
class BuildMineTask;
class CollectAdRewardTask;
class CollectCurrencyPerMinuteRateTask;
class CollectItemPerMinuteRateTask;
class CollectItemTask;
class CollectOreOrbDifferentItemsTask;
class CollectOreOrbTask;
class CollectValorTask;
class CompleteQuestTask;
class CraftItemsValueTask;
class EnterTournamentTask;
class HaveManagerUpgradesTask;
class HaveRoomUpgradesTask;
class OpenChestTask;
class ReachEventMilestoneTask;
class ReachEventRankTask;
class ReachTournamentRankTask;
class SellItemTask;
class SellPositiveMarketResourceTask;
class SpendCurrencyTask;
class SpendGemsTask;
class SpinEventRouletteTask;
class SpinShopRoulette;
class UnlockCrafterTask;
class UnlockSkillTask;
class UnlockSmelterTask;
class UpgradeManagerTask;
class UpgradeMineCapacityTask;
class UpgradeMineEventTask;
class UpgradeMineFromMinimalTask;
class UpgradeMineMainCampaignTask;
class UpgradeMineRateTask;
class UpgradeMineShippingSpeedTask;
class UseMineBoosterTask;
class UseProductionBoosterTask;

namespace {
using Maker = std::unique_ptr<Task> (*)(Services&);

// In the order of TaskType.
constexpr Maker kMakers[] = {
    nullptr,
    MakeTask<CollectItemTask>,
    MakeTask<CollectValorTask>,
    MakeTask<CollectItemPerMinuteRateTask>,
    MakeTask<CollectCurrencyPerMinuteRateTask>,
    MakeTask<CollectAdRewardTask>,
    MakeTask<CollectOreOrbTask>,
    MakeTask<CollectOreOrbDifferentItemsTask>,
    MakeTask<SellItemTask>,
    MakeTask<SellPositiveMarketResourceTask>,
    MakeTask<BuildMineTask>,
    nullptr,    // BUILD_MINE_COUNT
    nullptr,    // BUILD_MINE_IN_DAYS
    MakeTask<UpgradeMineMainCampaignTask>,
    MakeTask<UpgradeMineFromMinimalTask>,
    MakeTask<UpgradeMineRateTask>,
    MakeTask<UpgradeMineCapacityTask>,
    MakeTask<UpgradeMineShippingSpeedTask>,
    MakeTask<UpgradeMineEventTask>,
    MakeTask<UpgradeManagerTask>,
    MakeTask<CompleteQuestTask>,
    MakeTask<UnlockSkillTask>,
    MakeTask<SpendCurrencyTask>,
    MakeTask<SpendGemsTask>,
    MakeTask<CraftItemsValueTask>,
    MakeTask<EnterTournamentTask>,
    MakeTask<UnlockSmelterTask>,
    MakeTask<UnlockCrafterTask>,
    MakeTask<UseMineBoosterTask>,
    MakeTask<UseProductionBoosterTask>,
    MakeTask<OpenChestTask>,
    MakeTask<SpinShopRoulette>,
    MakeTask<ReachEventMilestoneTask>,
    MakeTask<ReachEventRankTask>,
    MakeTask<SpinEventRouletteTask>,
    nullptr,    // KEEP_SMELTERS_GOING
    MakeTask<ReachTournamentRankTask>,
    MakeTask<HaveManagerUpgradesTask>,
    MakeTask<HaveRoomUpgradesTask>,
};
// A forgotten row makes the table shorter and stops the build. Two rows in the wrong order pass,
// so a new type needs its row at exactly its place in the enum.
static_assert(std::size(kMakers) == EnumCount<TaskType>());
}    // namespace

// The caller owns the result and has to expect null. Index 10 makes a BuildMineTask, 11 holds
// nullptr, and 39 is past the table; a negative value becomes a huge index through the cast and
// also gives null.
std::unique_ptr<Task> TaskFactory::Create(TaskType type) const {
    const auto index = static_cast<size_t>(type);
    const Maker make = index < std::size(kMakers) ? kMakers[index] : nullptr;
    return make ? make(m_services) : nullptr;
}
