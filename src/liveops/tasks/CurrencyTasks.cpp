#include "core/LocalizationManager.h"
#include "data/InventoryDomainController.h"
#include "economy/boosts/BoostersDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "liveops/shop/ValorGeneratorDomainController.h"
#include "liveops/tasks/MakeTask.h"

// As much of a currency as so many minutes bring, as the camp works when the task begins.
class CollectCurrencyPerMinuteRateTask : public Task {
public:
    using Task::Task;
    bool PreserveTarget() const override { return true; }
    std::vector<TextArgument> DescriptionParams() const override {
        return {Target().ToIdleString(), LocalizationManager::GetKey(m_currencyType)};
    }

protected:
    void OnInit() override {
        m_currencyType = ReadName<CurrencyType>(ObjectId());
        m_descriptionKey = "#TASK_COLLECT";
        m_actionLink.reset();
        if (m_currencyType == CurrencyType::Coins)
            m_actionLink = LinkTo(MapObjectType::Storage, 0, "StorageView");
        OverrideTarget(Target() * 60 * Rate());
        m_subscriptions.Listen(Get<InventoryDomainController>().onCurrencyAdded,
                               [this](CurrencyType type, const BigAmount& amount) {
                                   if (type == m_currencyType) AddProgressAndCheckState(amount);
                               });
    }

private:
    BigAmount Rate() const {    // a second
        BigAmount rate = 1;
        if (m_currencyType != CurrencyType::Coins) return rate;
        for (const Item& item : Get<MineDomainController>().GetItemAcquisitionRatesPerSecond())
            rate += Get<Item::Info>().GetItemValue(item.Type()) * BigAmount(item.quantity);
        return rate;
    }

    CurrencyType m_currencyType = CurrencyType::Undefined;
};

class SpendCurrencyTask : public Task {
public:
    using Task::Task;
    std::vector<TextArgument> DescriptionParams() const override {
        return {Target(), LocalizationManager::GetKey(m_currencyType)};
    }
    std::optional<ActionLink> GetActionLink() const override {
        if (m_currencyType != CurrencyType::SpinToken) return std::nullopt;
        return LinkWithinEvent(LinkToButton("HomeEventView/m_slotMachineButton"));
    }

protected:
    void OnInit() override {
        m_currencyType = ReadName<CurrencyType>(ObjectId());
        m_descriptionKey = "#TASK_SPEND";
        m_subscriptions.Listen(Get<InventoryDomainController>().onCurrencyRemoved,
                               [this](CurrencyType type, const BigAmount& amount, CurrencySpendReason) {
                                   if (type == m_currencyType) AddProgressAndCheckState(amount);
                               });
    }

private:
    CurrencyType m_currencyType = CurrencyType::Undefined;
};

// Premium currency, spent on one thing or on anything.
class SpendGemsTask : public Task {
public:
    using Task::Task;

protected:
    void OnInit() override {
        const auto wanted =
            ObjectId().empty() ? CurrencySpendReason::Undefined : ReadName<CurrencySpendReason>(ObjectId());
        m_descriptionKey =
            wanted == CurrencySpendReason::Manager ? "#TASK_SPEND_GEMS_RECRUTING" : "#TASK_SPEND_GEMS";
        m_actionLink = LinkToButton("HomeView/m_shopButton");
        m_subscriptions.Listen(
            Get<InventoryDomainController>().onCurrencyRemoved,
            [this, wanted](CurrencyType type, const BigAmount& amount, CurrencySpendReason reason) {
                if (type == CurrencyType::Premium &&
                    (wanted == CurrencySpendReason::Undefined || wanted == reason))
                    AddProgressAndCheckState(amount);
            });
    }
};

class CollectValorTask : public Task {
public:
    using Task::Task;

protected:
    void OnInit() override {
        m_descriptionKey = "#TASK_COLLECT_GENERATED_VALOR";
        m_actionLink = LinkToButton("HomeView/m_shopButton");
        m_subscriptions.Listen(Get<ValorGeneratorDomainController>().onValorCollected,
                               [this](const BigAmount& amount) { AddProgressAndCheckState(amount); });
    }
};

// Gifts that an ad pays for.
class CollectAdRewardTask : public Task {
public:
    using Task::Task;

protected:
    void OnInit() override {
        m_descriptionKey = "#TASK_COLLECT_ADREWARD";
        m_actionLink = LinkToButton("HomeView/m_adButton");
        m_subscriptions.Listen(Get<BoostersDomainController>().onCurrencyGiftCollected,
                               [this] { AddProgressAndCheckState(1); });
    }
};

class UseMineBoosterTask : public Task {
public:
    using Task::Task;

protected:
    void OnInit() override {
        m_descriptionKey = "#TASK_USE_MINE_BOOSTER";
        m_actionLink = LinkTo(MapObjectType::Mine, 1, "MineView", {"m_startOrcBoostButton"});
        m_subscriptions.Listen(Get<BoostersDomainController>().OrcsBoost().onBoostActiveStateChanged,
                               [this](bool isActive, int) {
                                   if (isActive) AddProgressAndCheckState(1);
                               });
    }
};

// Of smelter and crafter alike.
class UseProductionBoosterTask : public Task {
public:
    using Task::Task;

protected:
    void OnInit() override {
        m_descriptionKey = "#TASK_USE_PRODUCTION_BOOSTER";
        m_actionLink = LinkTo(MapObjectType::Refinery, 0, "ProductionView", {"m_startProductionBoostButton"});
        auto& boosters = Get<BoostersDomainController>();
        const auto count = [this](bool isActive) {
            if (isActive) AddProgressAndCheckState(1);
        };
        m_subscriptions.Listen(boosters.RefineryBoost().onActiveStateChanged, count);
        m_subscriptions.Listen(boosters.ConstructorBoost().onActiveStateChanged, count);
    }
};

template std::unique_ptr<Task> MakeTask<CollectCurrencyPerMinuteRateTask>(Services&);
template std::unique_ptr<Task> MakeTask<SpendCurrencyTask>(Services&);
template std::unique_ptr<Task> MakeTask<SpendGemsTask>(Services&);
template std::unique_ptr<Task> MakeTask<CollectValorTask>(Services&);
template std::unique_ptr<Task> MakeTask<CollectAdRewardTask>(Services&);
template std::unique_ptr<Task> MakeTask<UseMineBoosterTask>(Services&);
template std::unique_ptr<Task> MakeTask<UseProductionBoosterTask>(Services&);
