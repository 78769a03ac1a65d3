/*
 * Runs the tasks fed by orders, the build tree, chests, managers and rooms. Some add 1 for each
 * event; others read a total kept by a controller, so that the event only tells them when to look.
 * OnInit sets the text key and the subscriptions, and in some kinds the link and the starting
 * progress. TotalTask shares the reading of totals between two kinds and does it again in
 * LateInitialize.
 */
#include "economy/camp/CampaignTables.h"
#include "economy/trade/OrderDomainController.h"
#include "liveops/tasks/TaskFactory.h"
#include "liveops/tasks/TaskWays.h"
#include "progression/chests/LootboxDomainController.h"
#include "progression/chiefs/Manager20DomainController.h"
#include "progression/runes/RoomDomainController.h"
#include "progression/trees/BuildTreeDomainController.h"

// Deliveries of the chapter or of the day: so many, or all.
class CompleteQuestTask : public Task {
protected:
    void OnInit() override {
        const auto orderType = ReadName<OrderType>();
        auto& orders = Get<OrderDomainController>();
        m_descriptionKey = "#TASK_COMPLETE_ORDERS";
        // Changes only the element list; the view and the controller stay those that the Task
        // constructor put into the link, which is why it can be dereferenced here.
        m_actionLink->viewElementName = {"MENU_TOGGLE:Tasks"};
        // A target of 0 or less in the definition stands for all orders of this type, so the real
        // number is filled in: with 12 orders the target becomes 12.
        if (Target() <= 0) OverrideTarget(orders.OrdersCount(orderType));
        OverrideProgress(orders.CompletedOrdersCount(orderType, 0));
        // The controller is captured by reference and has to outlive the subscription; the order
        // type is a local and is copied. Measure replaces the progress with the full count, so
        // nothing is added twice.
        m_subscriptions.Listen(orders.onOrderDelivered, [this, &orders, orderType] {
            Measure(orders.CompletedOrdersCount(orderType, 0));
        });
    }
};
static const TaskKind<CompleteQuestTask> kCompleteQuest(TaskType::COMPLETE_QUEST);

// A certain skill of the build tree, or so many of any.
class UnlockSkillTask : public Task {
public:
    std::vector<TextArgument> DescriptionParams() const override {
        if (!m_skillType) return Task::DescriptionParams();
        const SkillNode* node = Get<BuildTreeDomainController>().GetSkill(*m_skillType);
        // The node may be missing or be something other than a skill; the text then gets an empty
        // name instead of a null access.
        const Skill* skill = node ? node->AsSkill() : nullptr;
        return {skill ? skill->nameKey : std::string()};
    }
    std::optional<ActionLink> GetActionLink() const override {
        return m_skillType ? Ways().ToPlan(Get<BuildTreeDomainController>().GetSkill(*m_skillType))
                           : Ways().ToAnyPlan();
    }

protected:
    void OnInit() override {
        // An object id that does not parse as a coordinate leaves this empty, and the task then
        // counts any skill.
        m_skillType = HexCoord::Parse(ObjectId());
        m_descriptionKey = m_skillType ? "#TASK_UNLOCK" : "#TASK_UNLOCK_TREE_NODES";
        m_subscriptions.Listen(Get<BuildTreeDomainController>().onSkillUnlocked, [this](HexCoord position) {
            if (!m_skillType || *m_skillType == position) AddProgressAndCheckState(1);
        });
    }

private:
    std::optional<HexCoord> m_skillType;    // none: any
};
static const TaskKind<UnlockSkillTask> kUnlockSkill(TaskType::UNLOCK_SKILL);

class OpenChestTask : public Task {
protected:
    void OnInit() override {
        m_descriptionKey = "#TASK_OPEN_CHEST";
        m_actionLink = LinkToShop();
        m_subscriptions.Listen(Get<LootboxDomainController>().onChestsOpened, [this](int count) {
            // Counted one by one so that the owner can advance the stage from its callback in
            // between. With targets 2 and 5 and five chests at once, the second chest completes
            // the first stage and the fifth the next; a single step of 5 would report only the
            // first. The loop ends early when the last stage is done.
            for (int i = 0; i < count && !AllStagesCompleted(); ++i) AddProgressAndCheckState(1);
        });
    }
};
static const TaskKind<OpenChestTask> kOpenChest(TaskType::OPEN_CHEST);

class UpgradeManagerTask : public Task {
protected:
    void OnInit() override {
        m_descriptionKey = "#TAKS_UPGRADE_CHIEF";
        m_actionLink = LinkToButton("HomeView/m_managersButton");
        m_subscriptions.Listen(Get<Manager20DomainController>().onManagerPromoted,
                               [this] { AddProgressAndCheckState(1); });
    }
};
static const TaskKind<UpgradeManagerTask> kUpgradeManager(TaskType::UPGRADE_MANAGER);

// Asks for a total that others keep of the main camp, with what was there before the task. An event has a
// total of its own, and counts nothing here.
class TotalTask : public Task {
public:
    void LateInitialize() override { Count(); }

protected:
    // Total is virtual, so it is read here and not in a constructor, where the derived class would
    // not exist yet.
    void OnInit() override { OverrideProgress(Total()); }
    void Count() {
        // In an event the progress is left as it was, so the tables of the event cannot overwrite
        // the total of the main camp.
        if (!Get<CampaignTables>().IsMain()) return;
        OverrideProgress(Total());
        // Adding 0 changes nothing but runs the completion check, which OverrideProgress leaves
        // out.
        if (!AllStagesCompleted()) AddProgressAndCheckState(0);
    }
    virtual int Total() const = 0;
};

// A promotion only triggers Count, which fetches the whole total again. The override of OnInit has
// to call the one of TotalTask, or the starting total would be missing.
class HaveManagerUpgradesTask : public TotalTask {
    void OnInit() override {
        TotalTask::OnInit();
        m_descriptionKey = "#TAKS_HAVE_CHIEF_UPGRADES";
        m_subscriptions.Listen(Get<Manager20DomainController>().onManagerPromoted, [this] { Count(); });
    }
    int Total() const override { return Get<Manager20DomainController>().GetTotalUpgrades(); }
};
static const TaskKind<HaveManagerUpgradesTask> kHaveManagerUpgrades(TaskType::HAVE_MANAGER_UPGRADES);

// Works like the manager kind, with RoomDomainController as the source of both the event and the
// total.
class HaveRoomUpgradesTask : public TotalTask {
    void OnInit() override {
        TotalTask::OnInit();
        m_descriptionKey = "#TAKS_HAVE_ROOM_UPGRADES";
        m_subscriptions.Listen(Get<RoomDomainController>().onRoomUpgraded, [this] { Count(); });
    }
    int Total() const override { return Get<RoomDomainController>().GetTotalUpgrades(); }
};
static const TaskKind<HaveRoomUpgradesTask> kHaveRoomUpgrades(TaskType::HAVE_ROOM_UPGRADES);
