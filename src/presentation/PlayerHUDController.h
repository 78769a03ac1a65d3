#pragma once

#include "core/Currency.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <vector>

class HudView;
class InventoryDomainController;
class MessageController;
class Object;
class UnseenRewards;
class ViewEventController;

// Shows every strip of currencies what the player has seen of the wallet, and says what a currency is when it
// is tapped.
class PlayerHUDController {
public:
    void Initialize();

    void RegisterPlayerHUD(HudView& view);    // by the views
    void UnregisterPlayerHUD(HudView& view);
    Object* FindCounter(CurrencyType currency) const;    // of the newest strip in sight that has one

private:
    BigAmount Shown(CurrencyType currency) const;
    void UpdateStrips();

    Injected<InventoryDomainController> m_inventoryDomainController;
    Injected<MessageController> m_messageController;
    Injected<UnseenRewards> m_unseenRewards;
    Injected<ViewEventController> m_viewEventController;

    struct Strip {
        HudView* view;
        Subscriptions clicks;
    };
    std::vector<Strip> m_playerHUDs;
    Subscriptions m_subscriptions;
};
