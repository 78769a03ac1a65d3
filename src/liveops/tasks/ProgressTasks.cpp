#include "economy/trade/OrderDomainController.h"
#include "liveops/tasks/MakeTask.h"
#include "progression/chests/LootboxDomainController.h"
#include "progression/chiefs/Manager20DomainController.h"
#include "progression/runes/RoomDomainController.h"
#include "progression/trees/BuildTreeDomainController.h"

// Deliveries of the chapter or of the day: so many, or all.
class CompleteQuestTask : public Task {
public:
    using Task::Task;

protected:
    void OnInit() override {
        const auto orderType = ReadName<OrderType>(ObjectId());
        auto& orders = Get<OrderDomainController>();
        m_descriptionKey = "#TASK_COMPLETE_ORDERS";
        m_actionLink->viewElementName = {"MENU_TOGGLE:Tasks"};
        if (Target() <= 0) OverrideTarget(orders.OrdersCount(orderType));
        OverrideProgress(orders.CompletedOrdersCount(orderType, 0));
        m_subscriptions.Listen(orders.onOrderDelivered, [this, &orders, orderType] {
            Measure(orders.CompletedOrdersCount(orderType, 0));
        });
    }
};

// A certain skill of the build tree, or so many of any.
class UnlockSkillTask : public Task {
public:
    using Task::Task;
    std::vector<TextArgument> DescriptionParams() const override {
        if (!m_skillType) return Task::DescriptionParams();
        const SkillNode* node = Get<BuildTreeDomainController>().GetSkill(*m_skillType);
        const Skill* skill = node ? node->AsSkill() : nullptr;
        return {skill ? skill->nameKey : std::string()};
    }

protected:
    void OnInit() override {
        m_skillType = HexCoord::Parse(ObjectId());
        m_descriptionKey = m_skillType ? "#TASK_UNLOCK" : "#TASK_UNLOCK_TREE_NODES";
        m_actionLink = LinkTo(MapObjectType::Bonfire, 0, "BuildTreePanelView");
        if (m_skillType)
            m_actionLink->viewElementName = {"SKILL_ID:" + m_skillType->ToString() + ".m_button",
                                             "m_skillDetails.m_unlockButton"};
        m_subscriptions.Listen(Get<BuildTreeDomainController>().onSkillUnlocked, [this](HexCoord position) {
            if (!m_skillType || *m_skillType == position) AddProgressAndCheckState(1);
        });
    }

private:
    std::optional<HexCoord> m_skillType;    // none: any
};

class OpenChestTask : public Task {
public:
    using Task::Task;

protected:
    void OnInit() override {
        m_descriptionKey = "#TASK_OPEN_CHEST";
        m_actionLink = LinkToButton("HomeView/m_shopButton");
        m_subscriptions.Listen(Get<LootboxDomainController>().onChestsOpened, [this](int count) {
            for (int i = 0; i < count && !AllStagesCompleted(); ++i) AddProgressAndCheckState(1);
        });
    }
};

class UpgradeManagerTask : public Task {
public:
    using Task::Task;

protected:
    void OnInit() override {
        m_descriptionKey = "#TAKS_UPGRADE_CHIEF";
        m_actionLink = LinkToButton("HomeView/m_managersButton");
        m_subscriptions.Listen(Get<Manager20DomainController>().onManagerPromoted,
                               [this] { AddProgressAndCheckState(1); });
    }
};

// All promotions that the chiefs ever got, those before the task included.
class HaveManagerUpgradesTask : public Task {
public:
    using Task::Task;
    void LateInitialize() override {
        OverrideProgress(Total());
        if (!AllStagesCompleted()) AddProgressAndCheckState(0);
    }

protected:
    void OnInit() override {
        m_descriptionKey = "#TAKS_HAVE_CHIEF_UPGRADES";
        OverrideProgress(Total());
        m_subscriptions.Listen(Get<Manager20DomainController>().onManagerPromoted,
                               [this] { Measure(Total()); });
    }

private:
    int Total() const { return Get<Manager20DomainController>().GetTotalUpgrades(); }
};

// Likewise all levels of the rooms.
class HaveRoomUpgradesTask : public Task {
public:
    using Task::Task;
    void LateInitialize() override {
        OverrideProgress(Total());
        if (!AllStagesCompleted()) AddProgressAndCheckState(0);
    }

protected:
    void OnInit() override {
        m_descriptionKey = "#TAKS_HAVE_ROOM_UPGRADES";
        OverrideProgress(Total());
        m_subscriptions.Listen(Get<RoomDomainController>().onRoomUpgraded, [this] { Measure(Total()); });
    }

private:
    int Total() const { return Get<RoomDomainController>().GetTotalUpgrades(); }
};

template std::unique_ptr<Task> MakeTask<CompleteQuestTask>(Services&);
template std::unique_ptr<Task> MakeTask<UnlockSkillTask>(Services&);
template std::unique_ptr<Task> MakeTask<OpenChestTask>(Services&);
template std::unique_ptr<Task> MakeTask<UpgradeManagerTask>(Services&);
template std::unique_ptr<Task> MakeTask<HaveManagerUpgradesTask>(Services&);
template std::unique_ptr<Task> MakeTask<HaveRoomUpgradesTask>(Services&);
