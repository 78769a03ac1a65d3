#include "services/online/RemoteConfig.h"

#include "core/CoroutineController.h"
#include "services/online/RemoteConfigService.h"

#include <utility>

namespace {
Json Defaults() {
    return Json::Object({{"B_UNDER_MAINTENANCE", false},
                         {"B_UPDATE_AVAILABLE", false},
                         {"B_GENERATOR_DISABLED", true},
                         {"STR_NO_WELCOMEBACK_X2_TEST_GROUP_ID", "VARIANT_A"},
                         {"TOURNAMENT_DISABLED_TEST_GROUP_ID", "CONTROL"},
                         {"REDROCK_DISABLED_TEST_GROUP_ID", ""},
                         {"CLIFFS_DISABLED_TEST_GROUP_ID", ""},
                         {"NO_COMBINED_CRAFT_BOOST_TEST_GROUP_ID", "CONTROL"},
                         {"TOURNAMENT_MAX_SCORE_M", 4.0},
                         {"TOURNAMENT_MAX_SCORE_E", 18},
                         {"INTERSTITIAL_BOOT_COOLDOWN_SECONDS", 9999.0},
                         {"INTERSTITIAL_AD_COOLDOWN_SECONDS", 9999.0},
                         {"INTERSTITIAL_ENABLED_TEST_GROUP_ID", ""},
                         {"TRIBE_MENU_TEST_GROUP_ID", "CONTROL"},
                         {"L_LONG_VALUE", 1},
                         {"D_DOUBLE_MULTIPLIER", 1.0},
                         {"STR_MESSAGE_KEY", "#CUSTOM_MESSAGE_1"},
                         {"STR_CONFIG_JSON", R"({ "Iron Price" : 500 })"}});
}
}    // namespace

RemoteConfig::RemoteConfig() : m_defaults(Defaults()) {}

void RemoteConfig::Initialize(std::function<void()> onComplete) {
    m_onComplete = std::move(onComplete);
    m_coroutineController->DelayAction([this] { FinalizeInitialization(); }, 3);
    m_values = m_service->LastFetched();
    m_service->Fetch([this](Json values) {
        m_values = std::move(values);
        OnRemoteConfigApplied.Raise();
        FinalizeInitialization();
    });
}

void RemoteConfig::FinalizeInitialization() {
    if (const std::function<void()> onComplete = std::exchange(m_onComplete, nullptr)) onComplete();
}

const Json& RemoteConfig::Get(RemoteConfigKey key) const {
    const std::string name = EnumName(key);
    return m_values.HasNonNull(name) ? std::as_const(m_values)[name] : std::as_const(m_defaults)[name];
}

std::string RemoteConfig::GetString(RemoteConfigKey key) const {
    const Json& value = Get(key);
    return value.IsText() ? value.ToText() : WriteJson(value);
}
