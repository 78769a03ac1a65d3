/*
 * Fills a piggy bank from spent spin tokens and pays it out when its product is bought. Initialize
 * subscribes to spending in the inventory, and that subscription is also what Initialized reports.
 * The current level decides both the capacity and which InAppId empties the bank, so each purchase
 * moves on to another product.
 */
#include "liveops/shop/PiggyBankController.h"

#include "data/InventoryDomainController.h"
#include "liveops/shop/PaymentNotices.h"

namespace {
using Levels = UpgradeableDefinition<PiggyBankController::PigBankDefinition, int>;

const Levels& GetLevels() {
    // The upgrade prices are zero because a level is gained by buying the product, whose price in
    // shells is in InAppProduct.
    static const Levels kLevels(
        {{InAppId::PiggyBank01, 100}, {InAppId::PiggyBank02, 130}, {InAppId::PiggyBank03, 200}}, {0, 0});
    return kLevels;
}
}    // namespace

PiggyBankController::PiggyBankController() : m_settingsUpgradeable(GetLevels()) {}

void PiggyBankController::Initialize() {
    m_settingsUpgradeable.SetLevel(0);
    m_amount = 0;
    m_subscriptions.Clear();
    m_subscriptions.Listen(m_inventoryDC->onCurrencyRemoved,
                           [this](CurrencyType type, const BigAmount& amount, CurrencySpendReason) {
                               if (type == CurrencyType::SpinToken) HandleSpinTokensSpent(amount);
                           });
}

void PiggyBankController::Shutdown() { m_subscriptions.Clear(); }

void PiggyBankController::HandleSpinTokensSpent(const BigAmount& amount) {
    if (m_amount >= MaxAmount()) return;
    // What goes beyond the capacity is lost: 95 of 100 plus 3 spent tokens gives 100, not 101.
    m_amount = BigAmount::Min(m_amount + amount * 2, MaxAmount());
    onPiggyBankUpdated.Raise();
}

void PiggyBankController::OnPurchaseCompleted(InAppId inAppId, bool restored) {
    if (inAppId == GetInAppId()) {
        // Copied before Upgrade, after which MaxAmount speaks of the next level: the first bank
        // pays 100, not 130.
        const BigAmount full = MaxAmount();
        m_amount = 0;
        m_settingsUpgradeable.Upgrade();
        Pay(full);
        onPiggyBankReset.Raise();
    } else if (restored) {
        // A restored purchase of another level pays that level's amount and leaves the current
        // bank untouched.
        for (const PigBankDefinition& level : m_settingsUpgradeable.GetVectorRawData())
            if (level.inAppId == inAppId) Pay(level.amount);
    }
}

void PiggyBankController::Pay(const BigAmount& spinTokens) {
    const Currency paid{CurrencyType::SpinToken, spinTokens};
    m_inventoryDC->AddCurrency(paid);
    m_paymentNotices->onCurrencyPaid.Raise({paid});
}

Json PiggyBankController::GetCustomJSON() const {
    return Json::Object(
        {{"pigBankLevel", m_settingsUpgradeable.Level()}, {"pigBankAmount", m_amount.ToExponentialText()}});
}

void PiggyBankController::PopulateCustomJSON(const Json& node) {
    m_settingsUpgradeable.SetLevel(node["pigBankLevel"].ToInt());
    m_amount = BigAmount::Parse(node["pigBankAmount"].ToText()).value_or(0);
}
