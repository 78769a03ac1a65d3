/*
 * Makes one BoostOrc for each mine asked for and keeps it after it has run out, so being in the
 * map doesn't mean running. Questions about time go through Active, which sees only running ones.
 */
#include "economy/boosts/BoostOrcCollection.h"

#include "economy/bonuses/StatModifierDomainController.h"

#include <cmath>

BoostOrc& BoostOrcCollection::GetBooster(int mineId) {
    std::unique_ptr<BoostOrc>& booster = m_orcBoosters[mineId];
    if (!booster) {
        booster = m_services.Make<BoostOrc>(mineId);
        // Done once, when the booster is made: a second subscription would raise each change
        // twice.
        m_subscriptions.Listen(booster->onBoostActiveStateChanged,
                               [this](bool active, int id) { onBoostActiveStateChanged.Raise(active, id); });
    }
    return *booster;
}

int BoostOrcCollection::MaxActiveBoosters() const {
    // Rounded, since factors are floats: 2.9999998 must give 3, and a plain cast would give 2.
    return static_cast<int>(
        std::nearbyint(m_statModifierDC->GetModifiedValue(*this, ModifiableStat::MineBoostCount, 1)));
}

std::vector<int> BoostOrcCollection::GetBoostedMinesIds() const {
    std::vector<int> ids;
    for (const auto& [id, booster] : m_orcBoosters)
        if (booster->IsActive()) ids.push_back(id);
    return ids;
}

const BoostOrc* BoostOrcCollection::Active(int mineId) const {
    // Find and not [], which would leave an empty pointer that the loops here dereference.
    const std::unique_ptr<BoostOrc>* booster = m_orcBoosters.Find(mineId);
    return booster && (*booster)->IsActive() ? booster->get() : nullptr;
}

TimeSpan BoostOrcCollection::GetTimeLeft(int mineId) const {
    const BoostOrc* booster = Active(mineId);
    return booster ? booster->TimeLeft() : TimeSpan();
}

DateTime BoostOrcCollection::GetEndTime(int mineId) const {
    const BoostOrc* booster = Active(mineId);
    return booster ? booster->EndTime() : DateTime();
}

void BoostOrcCollection::ForceStop() {
    for (const auto& [id, booster] : m_orcBoosters) booster->ForceStop();
}
