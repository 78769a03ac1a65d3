#pragma once

#include "core/Currency.h"
#include "core/DateTime.h"
#include "data/BattlePassRewardTable.h"
#include "data/definitions/SeasonDefinition.h"
#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "liveops/tasks/Task.h"

#include <memory>
#include <optional>
#include <vector>

class GameDataDomainController;
class MainCampWallet;
class Random;
class RelicDomainController;
class TaskFactory;
class TimeProvider;

// Two weeks of tasks. Each stage pays season tokens, which are points as well, and the points climb a short
// track of rewards. Whoever owns the pass is paid twice and has a second line of rewards. All of it belongs
// to the main camp, also while the player is at an event.
class Season {
public:
    static constexpr int skillTreeTokensPrice = 400;    // season tokens for a pack of lore

    explicit Season(const SeasonDefinition& definition);

    int Id() const { return m_seasonDef.id; }
    const std::string& NameKey() const { return m_seasonDef.nameKey; }
    DateTime StartDate() const { return m_seasonDef.startDate; }    // UTC, like the end
    DateTime EndDate() const { return m_seasonDef.endDate; }
    TimeSpan TimeLeft() const;
    bool IsFinished() const { return TimeLeft() <= TimeSpan(); }
    TimeSpan NextTasksIn() const;

    const std::vector<std::unique_ptr<Task>>& Tasks() const {
        return m_taskList;
    }                               // as they were handed out
    Task* GetTask(int id) const;    // none if it wasn't yet
    bool HasTask(int id) const { return GetTask(id) != nullptr; }
    bool NewTasksTomorrow() const;
    bool DailySeasonUpdate();    // hands out the tasks of all days that have come. False if there are none.

    const BattlePassRewardTable& GetRewardTable() const { return m_rewardTable; }
    // What a tier pays: lore in place of a relic that was there before. None if it pays nothing.
    RewardPtr FreeReward(int tier) const;
    RewardPtr PassReward(int tier) const;
    const BigAmount& VictoryPoints() const {
        return m_victoryPoints;
    }    // spending tokens doesn't lower them
    bool PassPurchased() const { return m_rewardTable.PassUnlocked(); }

    std::optional<Currency> ClaimReward(Task* task);    // of one stage. None if there is nothing to claim.
    bool ClaimFreeReward(int tier);    // false if it isn't there, not reached yet, or was claimed
    bool ClaimPassReward(int tier);    // and without the pass
    void AutoClaimAllReward();
    bool AnyRewardAvailable() const;
    Currency PurchasePass();    // pays all points once more. Nothing the second time.

    void _debugAddVictoryPoints(const BigAmount& amount) { m_victoryPoints += amount; }
    void _debugRemoveVictoryPoints(const BigAmount& amount) { m_victoryPoints -= amount; }

    Json GetJSON() const;
    void PopulateJSON(const Json& saved);    // into a new one

    Event<> onTaskStateChanged;    // a stage is done, or was claimed

private:
    std::vector<const TaskDefinition*> GetTasksOfDay(int day) const;
    Task* AddTask(const TaskDefinition& definition);
    RewardPtr Worth(const RewardPtr& promised, bool isClaimed) const;
    void Pay(const Reward& promised, const Reward& reward);

    Injected<GameDataDomainController> m_gameDataDC;
    Injected<TaskFactory> m_taskFactory;
    Injected<MainCampWallet> m_mainCampWallet;
    Injected<RelicDomainController> m_relicDC;
    Injected<TimeProvider> m_timeProvider;
    Injected<Random> m_random;

    const SeasonDefinition& m_seasonDef;
    BattlePassRewardTable m_rewardTable;
    std::vector<std::unique_ptr<Task>> m_taskList;
    std::vector<int> m_relicsPaidInLore;
    BigAmount m_victoryPoints;
    int m_lastUpdate = -1;    // the last day whose tasks were handed out, from 0. Only grows.
    int m_skillTreeTokensPurchasesCounter = 0;    // kept from saved games
};
