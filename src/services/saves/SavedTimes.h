#pragma once

#include "core/DateTime.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <optional>

class DataRow;
class Json;
class TimeProvider;

// Since when the player has been away. Without the server's time nobody can tell how long that is: then the
// clock stands where it stood at the last save, and the time away is counted at the first moment the server
// is heard.
class SavedTimes {
public:
    void Save(Json& node) const;
    void Load(const DataRow& node);

private:
    void HandleFirstSync();

    Services& m_services = Services::Current();
    Injected<TimeProvider> m_timeProvider;
    std::optional<DateTime> m_deferredIdleStart;    // until the server's time is known
    Subscriptions m_subscriptions;
};
