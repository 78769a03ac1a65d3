#pragma once

#include "core/ABTests.h"
#include "engine/base/Event.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Services.h"

class CoroutineController;
class RemoteConfig;
class TelemetryDispatch;
enum class RemoteConfigKey;
struct GameVariant;

// Tells which group of a test the player is in. Most groups come with the remote configuration; what is
// decided for good stands in GameVariant, where the game looks.
class ABTestDomainController {
public:
    using ABTestId = ::ABTestId;
    using ABTestGroupId = ::ABTestGroupId;

    void Initialize();

    ABTestGroupId GetTestGroupId(ABTestId test) const;
    bool IsUserInGroup(ABTestId test, ABTestGroupId group) const { return GetTestGroupId(test) == group; }
    bool IsUserInGroupA(ABTestId test) const { return IsUserInGroup(test, ABTestGroupId::VARIANT_A); }

    void _setTestGroup(ABTestId test, ABTestGroupId group);    // developers only

private:
    ABTestGroupId GetTestGroupId(RemoteConfigKey key) const;
    void SendTelemetry();

    Injected<CoroutineController> m_coroutineController;
    Injected<GameVariant> m_variant;
    Injected<RemoteConfig> m_remoteConfig;
    Injected<TelemetryDispatch> m_telemetry;
    OrderedMap<ABTestId, ABTestGroupId> m_chosenGroups;    // by developers
    Subscriptions m_subscriptions;
};
