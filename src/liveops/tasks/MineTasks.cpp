#include "economy/camp/CampaignDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "liveops/tasks/MakeTask.h"

#include <array>

// Builds a certain mine, or so many of any.
class BuildMineTask : public Task {
public:
    using Task::Task;
    std::vector<TextArgument> DescriptionParams() const override {
        return ObjectId().empty() ? Task::DescriptionParams() : std::vector<TextArgument>{m_mineId};
    }

protected:
    void OnInit() override {
        m_mineId = ObjectId().empty() ? 0 : ReadNumber(ObjectId());
        m_descriptionKey = ObjectId().empty() ? "#TASK_BUILD_MINES" : "#TASK_BUILD";
        m_actionLink = LinkTo(MapObjectType::Mine, std::max(m_mineId, 1));
        auto& mines = Get<MineDomainController>();
        m_subscriptions.Listen(mines.onMineBuild, [this](int mineId) {
            if (m_mineId == 0 || m_mineId == mineId) AddProgressAndCheckState(1);
        });
        Measure(mines.IsMineUnlocked(m_mineId) ? 1 : 0);
    }

private:
    int m_mineId = 0;    // 0: any
};

// Brings a stat of one mine to a level, as players count levels: from 1.
class UpgradeMineRateTask : public Task {
public:
    explicit UpgradeMineRateTask(Services& services)
        : UpgradeMineRateTask(services, MineStat::MiningRate, "#TASK_UPGRADE_MINING_RATE",
                              "m_miningRateVector.m_upgradeButton") {}
    std::vector<TextArgument> DescriptionParams() const override { return {m_mineId, Target()}; }

protected:
    UpgradeMineRateTask(Services& services, MineStat stat, std::string key, std::string buttonName)
        : Task(services), m_mineStat(stat), m_buttonName(std::move(buttonName)) {
        m_descriptionKey = std::move(key);
    }

    void OnInit() override {
        m_mineId = ReadNumber(ObjectId());
        m_actionLink = LinkTo(MapObjectType::Mine, m_mineId, "MineView", {m_buttonName});
        auto& mines = Get<MineDomainController>();
        const auto update = [this](int mineId) {
            if (mineId == m_mineId) UpdateProgress();
        };
        m_subscriptions.Listen(mines.onMineUpgraded, [update](int mineId, MineStat) { update(mineId); });
        m_subscriptions.Listen(mines.onMineBuild, update);
        UpdateProgress();
    }

private:
    void UpdateProgress() {
        const Mine* mine = Get<MineDomainController>().GetMine(m_mineId);
        Measure(mine ? mine->GetLevel(m_mineStat) + 1 : 0);
    }

    MineStat m_mineStat;
    std::string m_buttonName;
    int m_mineId = 0;
};

class UpgradeMineCapacityTask : public UpgradeMineRateTask {
public:
    explicit UpgradeMineCapacityTask(Services& services)
        : UpgradeMineRateTask(services, MineStat::LoadCapacity, "#TASK_UPGRADE_PORTER_CARGO",
                              "m_loadCapacityVector.m_upgradeButton") {}
};

class UpgradeMineShippingSpeedTask : public UpgradeMineRateTask {
public:
    explicit UpgradeMineShippingSpeedTask(Services& services)
        : UpgradeMineRateTask(services, MineStat::ShippingSpeed, "#TASK_UPGRADE_PORTER_SPEED",
                              "m_shippingSpeedVector.m_upgradeButton") {}
};

// Counts upgrades of any mine, of one stat or of all, in the campaigns that match.
class UpgradeMineBaseTask : public Task {
public:
    using Task::Task;

protected:
    virtual bool IsCampaignMatch() const = 0;
    virtual void SecondaryInit(MineStat stat) = 0;

    void OnInit() override {
        const MineStat wanted = EnumFromName<MineStat>(ObjectId()).value_or(MineStat::Undefined);
        m_subscriptions.Listen(Get<MineDomainController>().onMineUpgraded,
                               [this, wanted](int, MineStat stat) {
                                   if (IsCampaignMatch() && (wanted == MineStat::Undefined || wanted == stat))
                                       AddProgressAndCheckState(1);
                               });
        SecondaryInit(wanted);
    }
};

class UpgradeMineMainCampaignTask : public UpgradeMineBaseTask {
public:
    using UpgradeMineBaseTask::UpgradeMineBaseTask;

protected:
    bool IsCampaignMatch() const override { return Get<CampaignDomainController>().IsDefaultCampaign(); }

    void SecondaryInit(MineStat stat) override {
        struct Look {
            const char *key, *button;
        };
        // In the order of MineStat.
        static constexpr std::array<Look, EnumCount<MineStat>()> kLooks = {
            Look{"#TASK_UPGRADE_MINE", "m_miningRateVector.m_upgradeButton"},
            Look{"#TASK_UPGRADE_MINE_RATE", "m_miningRateVector.m_upgradeButton"},
            Look{"#TASK_UPGRADE_MINE_SPEED", "m_shippingSpeedVector.m_upgradeButton"},
            Look{"#TASK_UPGRADE_MINE_CARGO", "m_loadCapacityVector.m_upgradeButton"}};
        const Look& look = kLooks[static_cast<size_t>(stat)];
        m_descriptionKey = look.key;
        m_actionLink = LinkTo(MapObjectType::Mine, 1, "MineView", {look.button});
    }
};

class UpgradeMineEventTask : public UpgradeMineBaseTask {
public:
    using UpgradeMineBaseTask::UpgradeMineBaseTask;
    std::optional<ActionLink> GetActionLink() const override {
        return LinkWithinEvent(
            LinkTo(MapObjectType::Mine, 1, "MineView", {"m_miningRateVector.m_upgradeButton"}));
    }

protected:
    bool IsCampaignMatch() const override { return !Get<CampaignDomainController>().IsDefaultCampaign(); }
    void SecondaryInit(MineStat) override { m_descriptionKey = "#TASK_UPGRADE_EVENT_MINES"; }
};

// Counts upgrades of late mines of the main campaign: each stage says from which mine on.
class UpgradeMineFromMinimalTask : public Task {
public:
    using Task::Task;
    std::vector<TextArgument> DescriptionParams() const override {
        return {MinimalMineId(CurrentStage()), Target()};
    }
    void AdvanceNextStageOrComplete() override {
        Task::AdvanceNextStageOrComplete();
        UpdateTask();
    }
    void PopulateJSONData(const Json& data) override {
        Task::PopulateJSONData(data);
        UpdateTask();
    }

protected:
    void OnInit() override {
        m_descriptionKey = "#TASK_UPGRADE_MINE_OR_BEYOND";
        std::string_view rest = ObjectId();
        while (!rest.empty()) {
            const size_t end = std::min(rest.find(','), rest.size());
            m_minimalMineIds.push_back(ReadNumber(rest.substr(0, end)));
            rest.remove_prefix(std::min(end + 1, rest.size()));
        }
        m_subscriptions.Listen(Get<MineDomainController>().onMineUpgraded,
                               [this](int mineId, MineStat) { HandleUpgrade(mineId); });
        UpdateTask();
    }

private:
    int MinimalMineId(int stage) const {
        return static_cast<size_t>(stage) < m_minimalMineIds.size() ? m_minimalMineIds[stage] : 0;
    }
    void UpdateTask() {
        m_actionLink = LinkTo(MapObjectType::Mine, MinimalMineId(CurrentStage()), "MineView",
                              {"m_miningRateVector.m_upgradeButton"});
    }
    void HandleUpgrade(int mineId) {
        // While a completed stage waits to be claimed, upgrades already count for the next one.
        const int stage = CurrentStage() + (Completed() ? 1 : 0);
        if (AllStagesCompleted() || stage >= StagesCount()) return;
        if (Get<CampaignDomainController>().IsDefaultCampaign() && mineId >= MinimalMineId(stage))
            AddProgressAndCheckState(1);
    }

    std::vector<int> m_minimalMineIds;    // one a stage
};

template std::unique_ptr<Task> MakeTask<BuildMineTask>(Services&);
template std::unique_ptr<Task> MakeTask<UpgradeMineRateTask>(Services&);
template std::unique_ptr<Task> MakeTask<UpgradeMineCapacityTask>(Services&);
template std::unique_ptr<Task> MakeTask<UpgradeMineShippingSpeedTask>(Services&);
template std::unique_ptr<Task> MakeTask<UpgradeMineMainCampaignTask>(Services&);
template std::unique_ptr<Task> MakeTask<UpgradeMineEventTask>(Services&);
template std::unique_ptr<Task> MakeTask<UpgradeMineFromMinimalTask>(Services&);
