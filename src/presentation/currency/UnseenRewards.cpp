/*
 * Keeps a ledger of paid currencies under rising ticket numbers. Grant and the two Hold calls open
 * a ticket, Unseen sums up what is open, and SetSeen closes it and raises onChanged.
 */
#include "presentation/currency/UnseenRewards.h"

#include "data/InventoryDomainController.h"

UnseenRewards::Ticket UnseenRewards::Grant(const std::vector<Currency>& rewards) {
    const Ticket ticket = ++m_lastTicket;
    m_unseen[ticket] = rewards;    // before the wallet tells anybody
    for (const Currency& reward : rewards) m_inventoryDC->AddCurrency(reward);
    return ticket;
}

UnseenRewards::Ticket UnseenRewards::HoldBack(const std::vector<Currency>& paid, bool isRead) {
    m_unseen[++m_lastTicket] = paid;
    if (isRead) m_read.insert(m_lastTicket);
    onChanged.Raise();    // the counters have heard of the payment already
    return m_lastTicket;
}

UnseenRewards::Ticket UnseenRewards::HoldInFlight(const Currency& paid) {
    const Ticket ticket = HoldBack({paid});
    m_flying.insert(ticket);
    return ticket;
}

// A ticket that is closed already or unknown gives an empty list and raises nothing. The entry
// leaves the map before the event, so a listener that asks Unseen gets the new sum.
std::vector<Currency> UnseenRewards::SetSeen(Ticket ticket) {
    m_flying.erase(ticket);
    m_read.erase(ticket);
    auto node = m_unseen.extract(ticket);
    if (node.empty()) return {};
    onChanged.Raise();
    return std::move(node.mapped());
}

std::vector<UnseenRewards::Ticket> UnseenRewards::Waiting() const {
    std::vector<Ticket> waiting;
    // The map is sorted by ticket, so the oldest comes first.
    for (const auto& [ticket, rewards] : m_unseen)
        if (!m_flying.contains(ticket)) waiting.push_back(ticket);
    return waiting;
}

BigAmount UnseenRewards::Unseen(CurrencyType type) const {
    BigAmount sum;
    for (const auto& [ticket, rewards] : m_unseen)
        for (const Currency& reward : rewards)
            if (reward.type == type) sum += reward.quantity;
    return sum;
}
