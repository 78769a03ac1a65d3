#include "core/DataRow.h"
#include "core/DateTime.h"
#include "core/IdleTimeService.h"
#include "core/SaveSection.h"
#include "core/SavedTime.h"
#include "core/SimulationController.h"
#include "economy/camp/IdleRewardDomainController.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"
#include "services/online/ServerTimeSyncService.h"

#include <optional>
#include <utility>

// Since when the player has been away. Without the server's time nobody can tell how long that is: then the
// clock stands where it stood at the last save, and the time away is counted at the first moment the server
// is heard.
class SavedTimes {
public:
    void Save(Json& node) const;
    void Load(const DataRow& node);
    void Reset();    // another campaign has been away for a time of its own

private:
    void HandleFirstSync();

    Services& m_services = Services::Current();
    Injected<TimeProvider> m_timeProvider;
    std::optional<DateTime> m_deferredIdleStart;    // until the server's time is known
    Subscriptions m_subscriptions;
};

void SavedTimes::Save(Json& node) const {
    // A time away that the camp hasn't been paid yet goes on.
    const DateTime owedSince = m_services.Get<IdleRewardDomainController>().OwedSince();
    node["idleStartTime"] = SaveTime(m_deferredIdleStart.value_or(owedSince));
    node["lastKnownTime"] = SaveTime(m_timeProvider->ClientUTCTime());
    node["uptime"] = m_services.Get<SimulationController>().CurrentTime().Ticks();
}

void SavedTimes::Load(const DataRow& node) {
    const Json& saved = node.GetJson();
    const DateTime idleStart = ReadSafeUtc(saved["idleStartTime"]);
    m_services.Get<SimulationController>().SetUptime(TimeSpan(saved["uptime"].ToInt64()));
    if (m_timeProvider->IsServerTimeSynced()) {
        m_services.Get<IdleTimeService>().SetIdleStartTime(idleStart);
        return;
    }
    m_deferredIdleStart = idleStart;
    m_subscriptions.Clear();
    m_subscriptions.Listen(m_timeProvider->onServerTimeSynced, [this] { HandleFirstSync(); });
    if (saved.HasNonNull("lastKnownTime"))
        m_services.Get<ServerTimeSyncService>().ApplyOfflineFreeze(ReadSafeUtc(saved["lastKnownTime"]));
}

void SavedTimes::Reset() {
    m_deferredIdleStart = std::nullopt;
    m_services.Get<IdleRewardDomainController>().Reset();
}

void SavedTimes::HandleFirstSync() {
    const std::optional<DateTime> idleStart = std::exchange(m_deferredIdleStart, std::nullopt);
    if (!idleStart) return;
    m_services.Get<IdleTimeService>().SetIdleStartTime(*idleStart);
}

namespace {
const SaveSection kTimesSection(
    SaveOrder::Times, {"idleStartTime", "lastKnownTime", "uptime"},
    [](Services& services, Json& node) { services.Get<SavedTimes>().Save(node); },
    [](Services& services, const DataRow& node) { services.Get<SavedTimes>().Load(node); },
    SaveSection::Reset<SavedTimes>, Lives::AsLongAsTheCampaign);
}
