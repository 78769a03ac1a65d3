/*
 * Tasks that are fulfilled by earning or spending currencies, taking gifts or switching on
 * boosters. OnInit picks the text, reads what the task's table entry asks for where it matters,
 * and subscribes to a domain controller; from then on the callbacks filter the events and add
 * progress. The callbacks hold this, so they are kept in m_subscriptions and end with Shutdown.
 * The static TaskKind below a class enters it in the factory under its type, and without that line
 * the factory would not create it.
 */
#include "core/LocalizationManager.h"
#include "data/InventoryDomainController.h"
#include "economy/boosts/BoostersDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "liveops/shop/ValorGeneratorDomainController.h"
#include "liveops/tasks/TaskFactory.h"
#include "liveops/tasks/TaskWays.h"

// As much of a currency as so many minutes bring, as the camp works when the task begins.
class CollectCurrencyPerMinuteRateTask : public Task {
public:
    // The target is measured from the rates of the moment, so working it out again later could
    // give another number.
    bool PreserveTarget() const override { return true; }
    std::vector<TextArgument> DescriptionParams() const override {
        return {Target().ToIdleString(), LocalizationManager::GetKey(m_currencyType)};
    }
    std::optional<ActionLink> GetActionLink() const override {
        // Only coins have a place to go to; for other currencies the link carries just a refusal.
        return m_currencyType == CurrencyType::Coins
                   ? Ways().ToBuilding(MapObjectType::Storage, "StorageView")
                   : NoWay();
    }

protected:
    void OnInit() override {
        m_currencyType = ReadName<CurrencyType>();
        m_descriptionKey = "#TASK_COLLECT";
        // The table gives minutes: 5 minutes at 7 a second make 5 * 60 * 7 = 2100. The currency
        // has to be read before this, because Rate() branches on it.
        OverrideTarget(Target() * 60 * Rate());
        m_subscriptions.Listen(Get<InventoryDomainController>().onCurrencyAdded,
                               [this](CurrencyType type, const BigAmount& amount) {
                                   if (type == m_currencyType) AddProgressAndCheckState(amount);
                               });
    }

private:
    BigAmount Rate() const {    // a second
        // Starts at one and not at zero, so a camp without working mines still gets a target: 5
        // minutes make 300. For coins each item adds its value times its quantity, so 2 a second
        // of an ore worth 3 give 1 + 6 = 7.
        BigAmount rate = 1;
        if (m_currencyType != CurrencyType::Coins) return rate;
        for (const Item& item : Get<MineDomainController>().GetItemAcquisitionRatesPerSecond())
            rate += Get<Item::Info>().GetItemValue(item.Type()) * BigAmount(item.quantity);
        return rate;
    }

    CurrencyType m_currencyType = CurrencyType::Undefined;
};
static const TaskKind<CollectCurrencyPerMinuteRateTask> kCollectCurrencyPerMinuteRate(
    TaskType::COLLECT_CURRENCY_PER_MINUTE_RATE);

class SpendCurrencyTask : public Task {
public:
    std::vector<TextArgument> DescriptionParams() const override {
        return {Target(), LocalizationManager::GetKey(m_currencyType)};
    }
    std::optional<ActionLink> GetActionLink() const override {
        return m_currencyType == CurrencyType::SpinToken
                   ? Ways().ToEvent(LinkToButton("HomeEventView/m_slotMachineButton"))
                   : NoWay();
    }

protected:
    void OnInit() override {
        m_currencyType = ReadName<CurrencyType>();
        m_descriptionKey = "#TASK_SPEND";
        // The reason is ignored here, so spending counts whatever it was for.
        m_subscriptions.Listen(Get<InventoryDomainController>().onCurrencyRemoved,
                               [this](CurrencyType type, const BigAmount& amount, CurrencySpendReason) {
                                   if (type == m_currencyType) AddProgressAndCheckState(amount);
                               });
    }

private:
    CurrencyType m_currencyType = CurrencyType::Undefined;
};
static const TaskKind<SpendCurrencyTask> kSpendCurrency(TaskType::SPEND_CURRENCY);

// Premium currency, spent on one thing or on anything.
class SpendGemsTask : public Task {
protected:
    void OnInit() override {
        // An empty id means any purpose. It is tested first because ReadName would log it as
        // unreadable.
        const auto wanted =
            ObjectId().empty() ? CurrencySpendReason::Undefined : ReadName<CurrencySpendReason>();
        m_descriptionKey =
            wanted == CurrencySpendReason::Manager ? "#TASK_SPEND_GEMS_RECRUTING" : "#TASK_SPEND_GEMS";
        m_actionLink = LinkToShop();
        // wanted is captured by copy, since it is a local that is gone once OnInit returns.
        m_subscriptions.Listen(
            Get<InventoryDomainController>().onCurrencyRemoved,
            [this, wanted](CurrencyType type, const BigAmount& amount, CurrencySpendReason reason) {
                if (type == CurrencyType::Premium &&
                    (wanted == CurrencySpendReason::Undefined || wanted == reason))
                    AddProgressAndCheckState(amount);
            });
    }
};
static const TaskKind<SpendGemsTask> kSpendGems(TaskType::SPEND_GEMS);

class CollectValorTask : public Task {
protected:
    void OnInit() override {
        m_descriptionKey = "#TASK_COLLECT_GENERATED_VALOR";
        m_actionLink = LinkToShop();
        // Adds tokens and not claims: claiming 12 adds 12, and a claim of nothing adds 0.
        m_subscriptions.Listen(Get<ValorGeneratorDomainController>().onValorCollected,
                               [this](const BigAmount& amount) { AddProgressAndCheckState(amount); });
    }
};
static const TaskKind<CollectValorTask> kCollectValor(TaskType::COLLECT_VALOR);

// Gifts that an ad pays for.
class CollectAdRewardTask : public Task {
public:
    std::optional<ActionLink> GetActionLink() const override { return Ways().ToAdGift(); }

protected:
    void OnInit() override {
        m_descriptionKey = "#TASK_COLLECT_ADREWARD";
        // One for each gift, however much was in it.
        m_subscriptions.Listen(Get<BoostersDomainController>().onCurrencyGiftCollected,
                               [this] { AddProgressAndCheckState(1); });
    }
};
static const TaskKind<CollectAdRewardTask> kCollectAdReward(TaskType::COLLECT_AD_REWARD);

class UseMineBoosterTask : public Task {
public:
    std::optional<ActionLink> GetActionLink() const override { return Ways().ToMineBoost(); }

protected:
    void OnInit() override {
        m_descriptionKey = "#TASK_USE_MINE_BOOSTER";
        m_subscriptions.Listen(Get<BoostersDomainController>().OrcsBoost().onBoostActiveStateChanged,
                               [this](bool isActive, int) {
                                   // The event tells of switching off too, and that must not count
                                   // as another use.
                                   if (isActive) AddProgressAndCheckState(1);
                               });
    }
};
static const TaskKind<UseMineBoosterTask> kUseMineBooster(TaskType::USE_MINE_BOOSTER);

// Of smelter and crafter alike.
class UseProductionBoosterTask : public Task {
public:
    std::optional<ActionLink> GetActionLink() const override { return Ways().ToProductionBoost(); }

protected:
    void OnInit() override {
        m_descriptionKey = "#TASK_USE_PRODUCTION_BOOSTER";
        auto& boosters = Get<BoostersDomainController>();
        // One callback serves both boosters: it holds nothing but this, so it can be handed to two
        // subscriptions.
        const auto count = [this](bool isActive) {
            if (isActive) AddProgressAndCheckState(1);
        };
        m_subscriptions.Listen(boosters.RefineryBoost().onActiveStateChanged, count);
        m_subscriptions.Listen(boosters.ConstructorBoost().onActiveStateChanged, count);
    }
};
static const TaskKind<UseProductionBoosterTask> kUseProductionBooster(TaskType::USE_PRODUCTION_BOOSTER);
