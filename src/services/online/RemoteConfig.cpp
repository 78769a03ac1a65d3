/*
 * Serves the operator's values by key and falls back to a built-in default wherever a value is
 * missing or of the wrong kind. At start it takes what an earlier run fetched, then asks the
 * service for newer values; a reply replaces the whole set, raises the event and lets the start go
 * on. The check against the default happens at each lookup, so m_values may hold anything the
 * operator sent.
 */
#include "services/online/RemoteConfig.h"

#include "core/CoroutineController.h"
#include "engine/base/Log.h"
#include "engine/base/ParseNumber.h"
#include "services/online/RemoteConfigService.h"

#include <strings.h>

#include <optional>
#include <utility>

namespace {
// The kind of each default decides what may replace it, so 4.0 accepts only numbers and false only
// flags. A key added to the enum needs an entry here under the same name, or every operator's
// value for it is refused.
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

// Numbers and flags may come as texts, but a slip of the pen must not count as 0.
std::optional<double> ToNumber(const Json& value) { return ParseNumber<double>(value.ToText()); }

// Any number but 0 is true, also as text: "1" gives true and "0" false. "TRUE" works in any case,
// while "yes" gives nothing, so the default holds.
std::optional<bool> ToFlag(const Json& value) {
    if (value.GetKind() == Json::Kind::Bool) return value.ToBool();
    if (const std::optional<double> number = ToNumber(value)) return *number != 0;
    const std::string text = value.ToText();
    if (strcasecmp(text.c_str(), "true") == 0) return true;
    if (strcasecmp(text.c_str(), "false") == 0) return false;
    return std::nullopt;
}

// A text default takes any value that is present and not null, even a number or an object;
// GetString then writes that as JSON.
bool CanReplace(const Json& usual, const Json& value) {
    if (usual.IsNumber()) return ToNumber(value).has_value();
    if (usual.GetKind() == Json::Kind::Bool) return ToFlag(value).has_value();
    return usual.IsText() && !value.IsAbsent() && !value.IsNull();
}
}    // namespace

RemoteConfig::RemoteConfig() : m_defaults(Defaults()) {}

void RemoteConfig::Initialize(std::function<void()> onComplete) {
    m_onComplete = std::move(onComplete);
    // The service stays silent when it fails, so this timer is what lets the start go on then.
    m_coroutineController->DelayAction([this] { FinalizeInitialization(); }, 3);
    m_values = m_service->LastFetched();
    m_service->Fetch([this](Json values) {
        // A reply after the 3 seconds still does all this; only the last call finds nothing left
        // to do. The values are in place before the event, so listeners already read the new ones.
        m_values = std::move(values);
        TellSlips();
        OnRemoteConfigApplied.Raise();
        FinalizeInitialization();
    });
}

void RemoteConfig::FinalizeInitialization() {
    // Timer and reply both come here. The exchange empties m_onComplete before the call, so the
    // second to arrive does nothing.
    if (const std::function<void()> onComplete = std::exchange(m_onComplete, nullptr)) onComplete();
}

// The reference points into m_values or m_defaults, so it must not be kept beyond the next reply,
// which replaces m_values.
const Json& RemoteConfig::Get(RemoteConfigKey key) const {
    const std::string name = EnumName(key);
    const Json &value = std::as_const(m_values)[name], &usual = std::as_const(m_defaults)[name];
    return CanReplace(usual, value) ? value : usual;
}

void RemoteConfig::TellSlips() const {
    for (const auto& [name, value] : std::as_const(m_values).GetMembers())
        if (!m_defaults.Has(name))
            LogWarning(this, "The operator's \"{}\" is no value of this game", name);
        else if (!value.IsNull() && !CanReplace(m_defaults[name], value))
            LogWarning(this, "The operator's \"{}\" can't be {}, so its default holds", name,
                       WriteJson(value));
}

bool RemoteConfig::GetBool(RemoteConfigKey key) const { return ToFlag(Get(key)).value_or(false); }

std::string RemoteConfig::GetString(RemoteConfigKey key) const {
    const Json& value = Get(key);
    return value.IsText() ? value.ToText() : WriteJson(value);
}
