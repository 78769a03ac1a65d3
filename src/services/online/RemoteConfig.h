#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"

#include <functional>
#include <string>

class CoroutineController;
class RemoteConfigService;

// The operator's values, known to the service by these names. The first letter tells the kind: B is a flag, D
// a decimal and L a whole number, everything else a text.
ENUM(RemoteConfigKey, B_UNDER_MAINTENANCE, B_UPDATE_AVAILABLE, B_GENERATOR_DISABLED,
     STR_NO_WELCOMEBACK_X2_TEST_GROUP_ID, TOURNAMENT_DISABLED_TEST_GROUP_ID, REDROCK_DISABLED_TEST_GROUP_ID,
     CLIFFS_DISABLED_TEST_GROUP_ID, NO_COMBINED_CRAFT_BOOST_TEST_GROUP_ID, TOURNAMENT_MAX_SCORE_M,
     TOURNAMENT_MAX_SCORE_E, INTERSTITIAL_BOOT_COOLDOWN_SECONDS, INTERSTITIAL_AD_COOLDOWN_SECONDS,
     INTERSTITIAL_ENABLED_TEST_GROUP_ID, TRIBE_MENU_TEST_GROUP_ID, L_LONG_VALUE, D_DOUBLE_MULTIPLIER,
     STR_MESSAGE_KEY, STR_CONFIG_JSON)

// What the operator can change without a release. Each value has a default, so that the game is whole
// offline.
class RemoteConfig {
public:
    RemoteConfig();

    // Asks for the operator's values. Goes on, once, when they are there, or after 3 seconds of game time.
    void Initialize(std::function<void()> onComplete);

    bool GetBool(RemoteConfigKey key) const;
    int64_t GetLong(RemoteConfigKey key) const { return Get(key).ToInt64(); }
    double GetDouble(RemoteConfigKey key) const { return Get(key).ToDouble(); }
    std::string GetString(RemoteConfigKey key) const;

    Event<> OnRemoteConfigApplied;    // also when it took longer than start-up waits

private:
    const Json& Get(RemoteConfigKey key) const;
    void TellSlips() const;
    void FinalizeInitialization();

    Injected<CoroutineController> m_coroutineController;
    Injected<RemoteConfigService> m_service;
    Json m_defaults;
    Json m_values;    // the operator's, by name; empty until they are there
    std::function<void()> m_onComplete;
};
