#pragma once

#include "economy/boosts/Booster.h"
#include "engine/base/OrderedMap.h"

#include <memory>
#include <vector>

// The boosts of all mines. Only so many may run at once.
class BoostOrcCollection : public StatTargetOf<BoostOrcCollection> {
public:
    BoostOrc& GetBooster(int mineId);    // made when it is first asked for
    const OrderedMap<int, std::unique_ptr<BoostOrc>>& All() const { return m_orcBoosters; }    // by mine
    bool IsActive(int mineId) const { return Active(mineId) != nullptr; }
    bool AnyBoostActive() const { return ActiveBoosterCount() > 0; }
    int ActiveBoosterCount() const { return static_cast<int>(GetBoostedMinesIds().size()); }
    int MaxActiveBoosters() const;
    bool CanActivateBooster() const { return ActiveBoosterCount() < MaxActiveBoosters(); }
    std::vector<int> GetBoostedMinesIds() const;
    TimeSpan GetTimeLeft(int mineId) const;    // none without a running boost
    DateTime GetEndTime(int mineId) const;     // likewise
    void ForceStop();

    Event<bool, int> onBoostActiveStateChanged;    // active, mine id

private:
    const BoostOrc* Active(int mineId) const;

    Services& m_services = Services::Current();
    Injected<StatModifierDomainController> m_statModifierDC;
    OrderedMap<int, std::unique_ptr<BoostOrc>> m_orcBoosters;    // by mine
    Subscriptions m_subscriptions;
};
