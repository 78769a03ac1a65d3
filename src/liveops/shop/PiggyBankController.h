#pragma once

#include "core/Currency.h"
#include "data/UpgradeableVector.h"
#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "liveops/shop/InAppId.h"

class InventoryDomainController;
class PaymentNotices;

// The boar in which every spin token spent at an event puts two more, until it is full. Buying it pays what
// it can hold, and the next one holds more.
class PiggyBankController {
public:
    struct PigBankDefinition {
        InAppId inAppId;
        BigAmount amount;    // spin tokens when full
    };

    PiggyBankController();
    void Initialize();    // an event begins, with an empty boar of the first size
    void Shutdown();
    bool Initialized() const { return !m_subscriptions.Empty(); }

    const BigAmount& Amount() const { return m_amount; }
    const BigAmount& MaxAmount() const { return m_settingsUpgradeable.Value().amount; }
    bool IsFull() const { return m_amount >= MaxAmount(); }
    InAppId GetInAppId() const { return m_settingsUpgradeable.Value().inAppId; }
    float CompletionRate() const { return (m_amount / MaxAmount()).ToFloat(); }    // 0 to 1

    // Restored: the store delivers an earlier purchase again.
    void OnPurchaseCompleted(InAppId inAppId, bool restored);

    Json GetCustomJSON() const;
    void PopulateCustomJSON(const Json& node);

    Event<> onPiggyBankReset;      // bought
    Event<> onPiggyBankUpdated;    // fuller

private:
    void HandleSpinTokensSpent(const BigAmount& amount);
    void Pay(const BigAmount& spinTokens);

    Injected<InventoryDomainController> m_inventoryDC;
    Injected<PaymentNotices> m_paymentNotices;
    UpgradeableVector<PigBankDefinition, int> m_settingsUpgradeable;
    BigAmount m_amount;
    Subscriptions m_subscriptions;
};
