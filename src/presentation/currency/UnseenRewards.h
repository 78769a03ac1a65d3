#pragma once

#include "core/Currency.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <map>
#include <set>
#include <vector>

class InventoryDomainController;

// Counts what the wallet holds and the player hasn't seen yet: while a wheel turns or a chest opens, what
// comes out of it is paid already, and the counters don't give it away. It waits through every change of
// screens. A game that ends meanwhile loses nothing but the show. RewardFlight shows it.
class UnseenRewards {
public:
    using Ticket = int;

    // Into the wallet, in the same step in which the price is taken or the claim is marked.
    Ticket Grant(const std::vector<Currency>& rewards);
    // For rules that have paid already, as the wheel's do: called in the same step. Read: the screen tells
    // how much it is, and it only has to fly home.
    Ticket HoldBack(const std::vector<Currency>& paid, bool isRead = false);
    Ticket HoldInFlight(const Currency& paid);    // on its way already: only its landing ends it

    // From now on the counters have them. Answers what it was: nothing if it had been seen before.
    std::vector<Currency> SetSeen(Ticket ticket);
    std::vector<Ticket> Waiting() const;    // left behind by other screens; not what flies
    bool IsRead(Ticket ticket) const { return m_read.contains(ticket); }

    BigAmount Unseen(CurrencyType type) const;    // counters leave it out
    Event<> onChanged;

private:
    Injected<InventoryDomainController> m_inventoryDC;
    std::map<Ticket, std::vector<Currency>> m_unseen;
    std::set<Ticket> m_flying, m_read;
    Ticket m_lastTicket = 0;
};
