#pragma once

#include "core/Currency.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <map>
#include <set>
#include <vector>

class AnimatedCurrencyController;
class InventoryDomainController;

// Pays rewards at once and remembers them until the player has seen them: while a wheel turns or a chest
// opens, the wallet already holds what comes out of it, and the counters don't give it away. They wait
// through every change of screens. A game that ends meanwhile loses nothing but the show.
class UnseenRewards {
public:
    using Ticket = int;

    // Into the wallet, in the same step in which the price is taken or the claim is marked.
    Ticket Grant(const std::vector<Currency>& rewards);
    // For rules that have paid already, as the wheel's do: called in the same step.
    Ticket HoldBack(const std::vector<Currency>& paid);
    Ticket HoldInFlight(const Currency& paid);    // on its way already: only its landing ends it

    // Their moment has come: they fly to the counters, from so many pixels above the middle.
    void Show(Ticket ticket, float verticalOffset = 0);
    void ShowAll();                 // what other screens have left behind; not what flies
    void SetSeen(Ticket ticket);    // the screen has shown them in its own way

    BigAmount Unseen(CurrencyType type) const;    // counters leave it out
    Event<> onChanged;

private:
    std::vector<Currency> Take(Ticket ticket);    // none if they have been seen

    Injected<AnimatedCurrencyController> m_animatedCurrencyController;
    Injected<InventoryDomainController> m_inventoryDC;
    std::map<Ticket, std::vector<Currency>> m_unseen;
    std::set<Ticket> m_flying;
    Ticket m_lastTicket = 0;
};
