/*
 * Follows tutorial steps about orders, areas, skills, rooms, currency, the camp's value and news.
 * Each sets itself up in OnInit and then listens to the controller concerned, or asks on a timer
 * for the camp's value. Steps with a count measure again and call Report; the others call Complete
 * on a matching event. Where IsCompleted is overridden it looks at the present state, so what was
 * fulfilled earlier closes without an event; the currency and dialog steps don't override it and
 * stay open until something happens.
 */
#include "core/CooldownController.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/trade/OrderDomainController.h"
#include "liveops/tasks/ActionLinkEvents.h"
#include "liveops/tutorial/TutorialStepFactory.h"
#include "progression/runes/RoomDomainController.h"
#include "progression/trees/BuildTreeDomainController.h"

namespace {
ActionLink LinkToOrders() {
    return {{}, "MainMenuView", "HomeController", {"MENU_TOGGLE:Relics", "TribeView/m_ordersButton"}};
}
}    // namespace

class CompleteOrderTutorialStep : public TutorialStep {
protected:
    void OnInit() override {
        m_orderType = ReadName<OrderType>();
        auto& orders = Get<OrderDomainController>();
        // Has to be settled in OnInit, before Initialize asks IsCompleted: a target left at 0
        // would be reached with no order completed. With 12 orders of this type the target becomes
        // 12.
        if (m_target <= 0) m_target = orders.OrdersCount(m_orderType);    // all of them
        m_actionLink = LinkToOrders();
        Measure();
        m_subscriptions.Listen(orders.onOrderDelivered, [this] {
            Measure();
            Report();
        });
    }
    bool IsCompleted() const override { return TargetReached(); }

private:
    void Measure() { m_progress = Get<OrderDomainController>().CompletedOrdersCount(m_orderType, 0); }

    OrderType m_orderType = OrderType::Area;
};
static const StepKind<CompleteOrderTutorialStep> kCompleteOrder(TutorialStepType::COMPLETE_ORDER);

class UnlockAreaTutorialStep : public TutorialStep {
protected:
    void OnInit() override {
        m_areaIndex = ReadNumber();
        m_actionLink = LinkToOrders();
        m_subscriptions.Listen(Get<CampaignDomainController>().onNextAreaActivate, [this](int areaIndex) {
            // Reaching a later area counts as well: a step for area 2 is also done when area 3 is
            // activated. IsCompleted compares in the same way.
            if (areaIndex >= m_areaIndex) Complete();
        });
    }
    bool IsCompleted() const override {
        return Get<CampaignDomainController>().CurrentCampaign().CurrentAreaIndex() >= m_areaIndex;
    }

private:
    int m_areaIndex = 0;
};
static const StepKind<UnlockAreaTutorialStep> kUnlockArea(TutorialStepType::UNLOCK_CHAPTER);

class UnlockSkillTutorialStep : public TutorialStep {
protected:
    void OnInit() override {
        const std::optional<HexCoord> position = HexCoord::Parse(ObjectId());
        // An id that can't be parsed is reported, and the link, the handler and IsCompleted then
        // work with the default HexCoord.
        if (!position) ReportObjectId();
        m_position = position.value_or(HexCoord{});
        m_actionLink = LinkToPlan(m_position);
        m_subscriptions.Listen(Get<BuildTreeDomainController>().onSkillUnlocked, [this](HexCoord position) {
            if (position == m_position) Complete();
        });
    }
    bool IsCompleted() const override { return Get<BuildTreeDomainController>().IsSkillUnlocked(m_position); }

private:
    HexCoord m_position;
};
static const StepKind<UnlockSkillTutorialStep> kUnlockSkill(TutorialStepType::UNLOCK_SKILL);

class UnlockRoomTutorialStep : public TutorialStep {
protected:
    void OnInit() override {
        m_actionLink = ActionLink{{}, "HomeView", "HomeController", {"m_runesButton"}};
        // Whichever room it is will do, which is why IsCompleted only asks whether there is one.
        m_subscriptions.Listen(Get<RoomDomainController>().onRoomUnlocked, [this](RoomType) { Complete(); });
    }
    bool IsCompleted() const override { return !Get<RoomDomainController>().Rooms().empty(); }
};
static const StepKind<UnlockRoomTutorialStep> kUnlockRoom(TutorialStepType::UNLOCK_ROOM);

// Shows the present balance, so spending lowers it again. The first Measure only sets the number;
// completion waits for a change of this currency that leaves enough.
class HaveCurrencyTutorialStep : public TutorialStep {
protected:
    void OnInit() override {
        m_currencyType = ReadName<CurrencyType>();
        Measure();
        const auto update = [this](CurrencyType type) {
            if (type != m_currencyType) return;
            Measure();
            Report();
        };
        auto& inventory = Get<InventoryDomainController>();
        m_subscriptions.Listen(inventory.onCurrencyAdded,
                               [update](CurrencyType type, const BigAmount&) { update(type); });
        m_subscriptions.Listen(inventory.onCurrencyRemoved, [update](CurrencyType type, const BigAmount&,
                                                                     CurrencySpendReason) { update(type); });
    }

private:
    void Measure() {
        m_progress = ToWhole(Get<InventoryDomainController>().GetCurrencyQuantity(m_currencyType));
    }

    CurrencyType m_currencyType = CurrencyType::Undefined;
};
static const StepKind<HaveCurrencyTutorialStep> kHaveCurrency(TutorialStepType::HAVE_CURRENCY);

// Nobody announces what the camp is worth, so it looks every second.
class HaveCampValueTutorialStep : public TutorialStep {
protected:
    void OnInit() override {
        Measure();
        const auto update = [this] {
            const int before = m_progress;
            Measure();
            // Compares the rounded and capped number: a rise from 100.1 to 100.3 stays 100 and
            // reports nothing, and from 1e9 up the number no longer moves.
            if (m_progress != before) Report();
        };
        m_subscriptions.Hold(Get<CooldownController>().CreateCooldown(1, update, false));
    }
    bool IsCompleted() const override { return TargetReached(); }

private:
    void Measure() { m_progress = ToWhole(Get<InventoryDomainController>().GetGalaxyValue()); }
};
static const StepKind<HaveCampValueTutorialStep> kHaveCampValue(TutorialStepType::HAVE_CAMP_VALUE);

// News that the player only has to look at.
class DialogTutorialStep : public TutorialStep {
protected:
    void OnInit() override {
        // The handler doesn't check which task the link belongs to: the first one started while
        // the step is open completes it.
        m_subscriptions.Listen(Get<ActionLinkEvents>().onTaskActionLinkExecutionStart,
                               [this] { Complete(); });
    }
};
static const StepKind<DialogTutorialStep> kDialog(TutorialStepType::DIALOG);
