/*
 * Drives the tasks that advance when mines are built or upgraded. OnInit reads the object id,
 * picks a text key and subscribes to MineDomainController; the handlers then filter each event and
 * either add 1 or read an absolute level again. Those handlers capture the task itself, so it has
 * to stay at its address while it is subscribed. Action links are worked out by TaskWays on
 * request, with a mine filter where the task is tied to certain mines. A static TaskKind object
 * beside each concrete class ties it to its TaskType.
 */
#include "economy/camp/CampaignDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "liveops/tasks/TaskFactory.h"
#include "liveops/tasks/TaskWays.h"

#include <iterator>

// Builds a certain mine, or so many of any.
class BuildMineTask : public Task {
public:
    // With a named mine the text takes that mine as its parameter; otherwise the base class passes
    // the target count.
    std::vector<TextArgument> DescriptionParams() const override {
        return ObjectId().empty() ? Task::DescriptionParams() : std::vector<TextArgument>{m_mineId};
    }
    std::optional<ActionLink> GetActionLink() const override {
        return Ways().ToNewMine([this](int id) { return Counts(id); });
    }

protected:
    void OnInit() override {
        m_mineId = ObjectId().empty() ? 0 : ReadNumber();
        m_descriptionKey = ObjectId().empty() ? "#TASK_BUILD_MINES" : "#TASK_BUILD";
        auto& mines = Get<MineDomainController>();
        m_subscriptions.Listen(mines.onMineBuild, [this](int mineId) {
            if (Counts(mineId)) AddProgressAndCheckState(1);
        });
        // A named mine that is already unlocked gives progress 1 here, without waiting for a build
        // event. Measure may call the owner back at once, so it stands last, after the fields and
        // the subscription are set.
        Measure(mines.IsMineUnlocked(m_mineId) ? 1 : 0);
    }

private:
    bool Counts(int mineId) const { return m_mineId == 0 || m_mineId == mineId; }

    int m_mineId = 0;    // 0: any
};
static const TaskKind<BuildMineTask> kBuildMine(TaskType::BUILD_MINE);

// Brings a stat of one mine to a level, as players count levels: from 1.
class UpgradeMineRateTask : public Task {
public:
    // The stat and the text key are all that the derived kinds change, so they pass both to the
    // protected constructor and inherit the rest.
    UpgradeMineRateTask() : UpgradeMineRateTask(MineStat::MiningRate, "#TASK_UPGRADE_MINING_RATE") {}
    std::vector<TextArgument> DescriptionParams() const override { return {m_mineId, Target()}; }
    std::optional<ActionLink> GetActionLink() const override {
        // If the mine is missing or this stat is at its maximum, ToUpgrade finds no offer and
        // passes the same filter on to ToNewMine.
        return Ways().ToUpgrade(m_mineStat, [this](int id) { return id == m_mineId; });
    }

protected:
    UpgradeMineRateTask(MineStat stat, std::string key) : m_mineStat(stat) {
        m_descriptionKey = std::move(key);
    }

    void OnInit() override {
        m_mineId = ReadNumber();
        auto& mines = Get<MineDomainController>();
        const auto update = [this](int mineId) {
            if (mineId == m_mineId) UpdateProgress();
        };
        // The level is read again on each event instead of being added up, so a repeated event
        // cannot count twice. Building is listened to as well, because it lifts the progress from
        // 0 without any upgrade.
        m_subscriptions.Listen(mines.onMineUpgraded, [update](int mineId, MineStat) { update(mineId); });
        m_subscriptions.Listen(mines.onMineBuild, update);
        UpdateProgress();
    }

private:
    void UpdateProgress() {
        const Mine* mine = Get<MineDomainController>().GetMine(m_mineId);
        // Stored levels start at 0 and a missing mine has to stay below the first level: no mine
        // gives 0, a fresh mine at level 0 gives 1, and stored level 4 gives 5.
        Measure(mine ? mine->GetLevel(m_mineStat) + 1 : 0);
    }

    MineStat m_mineStat;
    int m_mineId = 0;
};
static const TaskKind<UpgradeMineRateTask> kUpgradeMineRate(TaskType::UPGRADE_MINE_MINING);

// Inherits counting, link and text parameters; the progress is the level of LoadCapacity instead
// of MiningRate.
class UpgradeMineCapacityTask : public UpgradeMineRateTask {
public:
    UpgradeMineCapacityTask() : UpgradeMineRateTask(MineStat::LoadCapacity, "#TASK_UPGRADE_PORTER_CARGO") {}
};
static const TaskKind<UpgradeMineCapacityTask> kUpgradeMineCapacity(TaskType::UPGRADE_MINE_CARGO);

class UpgradeMineShippingSpeedTask : public UpgradeMineRateTask {
public:
    UpgradeMineShippingSpeedTask()
        : UpgradeMineRateTask(MineStat::ShippingSpeed, "#TASK_UPGRADE_PORTER_SPEED") {}
};
static const TaskKind<UpgradeMineShippingSpeedTask> kUpgradeMineShippingSpeed(TaskType::UPGRADE_MINE_SPEED);

// Counts upgrades of any mine, of one stat or of all, in the campaigns that match.
class UpgradeMineBaseTask : public Task {
public:
    std::optional<ActionLink> GetActionLink() const override { return Ways().ToUpgrade(m_mineStat); }

protected:
    // Asked at each upgrade and not once in OnInit, so the answer follows the campaign that is
    // current at that moment.
    virtual bool IsCampaignMatch() const = 0;
    virtual void SecondaryInit(MineStat stat) = 0;

    void OnInit() override {
        // An object id that names no MineStat falls back to Undefined, which the handler below
        // takes as every stat.
        m_mineStat = EnumFromName<MineStat>(ObjectId()).value_or(MineStat::Undefined);
        m_subscriptions.Listen(Get<MineDomainController>().onMineUpgraded, [this](int, MineStat stat) {
            if (IsCampaignMatch() && (m_mineStat == MineStat::Undefined || m_mineStat == stat))
                AddProgressAndCheckState(1);
        });
        // The stat is private to this class, so it is handed over for the choice of the text key.
        SecondaryInit(m_mineStat);
    }

private:
    MineStat m_mineStat = MineStat::Undefined;    // any
};

class UpgradeMineMainCampaignTask : public UpgradeMineBaseTask {
protected:
    bool IsCampaignMatch() const override { return Get<CampaignDomainController>().IsDefaultCampaign(); }

    void SecondaryInit(MineStat stat) override {
        // In the order of MineStat.
        static constexpr const char* kKeys[] = {"#TASK_UPGRADE_MINE", "#TASK_UPGRADE_MINE_RATE",
                                                "#TASK_UPGRADE_MINE_SPEED", "#TASK_UPGRADE_MINE_CARGO"};
        // Makes a new MineStat without a text fail to build; otherwise the index below could run
        // past the array. It checks the number of keys, not their order.
        static_assert(std::size(kKeys) == EnumCount<MineStat>());
        m_descriptionKey = kKeys[static_cast<size_t>(stat)];
    }
};
static const TaskKind<UpgradeMineMainCampaignTask> kUpgradeMineMainCampaign(TaskType::UPGRADE_MINE_RELATIVE);

class UpgradeMineEventTask : public UpgradeMineBaseTask {
public:
    std::optional<ActionLink> GetActionLink() const override {
        // The inner link is worked out first, from the current state, even when the player is in
        // the main campaign; ToEvent then drops it in favour of the event widget.
        return Ways().ToEvent(Ways().ToUpgrade(MineStat::Undefined));
    }

protected:
    bool IsCampaignMatch() const override { return !Get<CampaignDomainController>().IsDefaultCampaign(); }
    void SecondaryInit(MineStat) override { m_descriptionKey = "#TASK_UPGRADE_EVENT_MINES"; }
};
static const TaskKind<UpgradeMineEventTask> kUpgradeMineEvent(TaskType::UPGRADE_EVENT_MINE);

// Counts upgrades of late mines of the main campaign: each stage says from which mine on.
class UpgradeMineFromMinimalTask : public Task {
public:
    // Both the text and the link use the current stage, while HandleUpgrade may already look one
    // stage ahead.
    std::vector<TextArgument> DescriptionParams() const override {
        return {MinimalMineId(CurrentStage()), Target()};
    }
    std::optional<ActionLink> GetActionLink() const override {
        return Ways().ToUpgrade(MineStat::Undefined,
                                [this](int id) { return id >= MinimalMineId(CurrentStage()); });
    }

protected:
    void OnInit() override {
        m_descriptionKey = "#TASK_UPGRADE_MINE_OR_BEYOND";
        std::string_view rest = ObjectId();
        while (!rest.empty()) {
            // Without a further comma, find returns npos, and the minimum turns it into the end of
            // the text. For "5,12" the first pass reads "5" and removes two characters; the second
            // reads "12", and the cut is limited to the two that are left, which ends the loop.
            const size_t end = std::min(rest.find(','), rest.size());
            m_minimalMineIds.push_back(ReadNumber(rest.substr(0, end)));
            rest.remove_prefix(std::min(end + 1, rest.size()));
        }
        m_subscriptions.Listen(Get<MineDomainController>().onMineUpgraded,
                               [this](int mineId, MineStat) { HandleUpgrade(mineId); });
    }

private:
    int MinimalMineId(int stage) const {
        // The cast turns a negative stage into a huge index, so it is caught by the same test as a
        // stage past the list. Both yield 0, which lets through any mine id from 0 on.
        return static_cast<size_t>(stage) < m_minimalMineIds.size() ? m_minimalMineIds[stage] : 0;
    }
    // With minimal mines 5 and 12, an upgrade of mine 7 counts during stage 0. Once that stage is
    // complete but not yet advanced, mine 7 no longer counts and mine 12 does.
    void HandleUpgrade(int mineId) {
        // While a completed stage waits to be claimed, upgrades already count for the next one.
        const int stage = CurrentStage() + (Completed() ? 1 : 0);
        // After the last stage is complete the stage looked at equals StagesCount(), so counting
        // stops even before the owner advances the task.
        if (AllStagesCompleted() || stage >= StagesCount()) return;
        if (Get<CampaignDomainController>().IsDefaultCampaign() && mineId >= MinimalMineId(stage))
            AddProgressAndCheckState(1);
    }

    std::vector<int> m_minimalMineIds;    // one a stage
};
static const TaskKind<UpgradeMineFromMinimalTask> kUpgradeMineFromMinimal(
    TaskType::UPGRADE_MINEORGREATER_RELATIVE);
