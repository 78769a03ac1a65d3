/*
 * Finds a player's test group by asking three sources in turn: what a developer chose, the remote
 * configuration, and the flags in GameVariant. The first two are looked up by test, while the
 * flags are translated through a table that says which value means group A. Setting a group writes
 * both the choice and the flag, so code that reads only GameVariant agrees with code that asks
 * here. Apart from that, the first configuration applied after Initialize leads to one delayed
 * telemetry event.
 */
#include "core/ABTestDomainController.h"

#include "core/CoroutineController.h"
#include "core/GameVariant.h"
#include "core/TelemetryDispatch.h"
#include "core/TelemetryRecords.h"
#include "services/online/RemoteConfig.h"

#include <algorithm>
#include <cctype>

namespace {
// In the order of GameVariant. Group A goes without the chapters, but has the others.
struct DecidedTest {
    ABTestId test;
    bool GameVariant::*isSo;
    // The value the flag has in group A. For NO_CHAPTERS it is false: a player with hasChapters
    // false is in VARIANT_A.
    bool inGroupA;
};
constexpr DecidedTest kDecidedTests[] = {
    {ABTestId::NO_CHAPTERS, &GameVariant::hasChapters, false},
    {ABTestId::NO_FIRST_CHAPTER, &GameVariant::beginsInSecondChapter, true},
    {ABTestId::TRIBE_MENU, &GameVariant::hasTribeMenu, true},
};
}    // namespace

// Clearing first keeps a repeated call from leaving two listeners.
void ABTestDomainController::Initialize() {
    m_subscriptions.Clear();
    m_subscriptions.Listen(m_remoteConfig->OnRemoteConfigApplied, [this] { SendTelemetry(); });
}

ABTestGroupId ABTestDomainController::GetTestGroupId(ABTestId test) const {
    // A developer's choice wins over the remote configuration too.
    if (const ABTestGroupId* chosen = m_chosenGroups.Find(test)) return *chosen;
    switch (test) {
        case ABTestId::NO_GENERATOR:
            // A plain switch, not a group name, so this test has no control group.
            return m_remoteConfig->GetBool(RemoteConfigKey::B_GENERATOR_DISABLED) ? ABTestGroupId::VARIANT_A
                                                                                  : ABTestGroupId::NONE;
        case ABTestId::NO_WELCOME_BACK_X2:
            return GetTestGroupId(RemoteConfigKey::STR_NO_WELCOMEBACK_X2_TEST_GROUP_ID);
        case ABTestId::NO_TOURNAMENT:
            return GetTestGroupId(RemoteConfigKey::TOURNAMENT_DISABLED_TEST_GROUP_ID);
        case ABTestId::NO_REDROCKEVENT:
            return GetTestGroupId(RemoteConfigKey::REDROCK_DISABLED_TEST_GROUP_ID);
        case ABTestId::NO_CLIFFSEVENT:
            return GetTestGroupId(RemoteConfigKey::CLIFFS_DISABLED_TEST_GROUP_ID);
        case ABTestId::NO_COMBINED_CRAFT_BOOST:
            return GetTestGroupId(RemoteConfigKey::NO_COMBINED_CRAFT_BOOST_TEST_GROUP_ID);
        case ABTestId::INTERSTITIAL_ENABLED:
            return GetTestGroupId(RemoteConfigKey::INTERSTITIAL_ENABLED_TEST_GROUP_ID);
        default:
            break;
    }
    // A flag has only two values, so a decided test gives VARIANT_A or NONE here, never
    // CONTROL_GROUP.
    for (const DecidedTest& decided : kDecidedTests)
        if (decided.test == test && (*m_variant).*decided.isSo == decided.inGroupA)
            return ABTestGroupId::VARIANT_A;
    return ABTestGroupId::NONE;
}

// Any group but VARIANT_A sets the flag to the opposite of inGroupA: NO_CHAPTERS with
// CONTROL_GROUP gives false == false, so hasChapters becomes true. The exact group survives only
// in m_chosenGroups.
void ABTestDomainController::_setTestGroup(ABTestId test, ABTestGroupId group) {
    m_chosenGroups[test] = group;
    for (const DecidedTest& decided : kDecidedTests)
        if (decided.test == test)
            (*m_variant).*decided.isSo = (group == ABTestGroupId::VARIANT_A) == decided.inGroupA;
}

// Looks for the group's name anywhere in the text, in upper or lower case. CONTROL is tried first
// and wins if both names occur; a text with neither gives NONE.
ABTestGroupId ABTestDomainController::GetTestGroupId(RemoteConfigKey key) const {
    std::string text = m_remoteConfig->GetString(key);
    std::ranges::transform(text, text.begin(), [](unsigned char c) { return std::toupper(c); });
    if (text.find("CONTROL") != text.npos) return ABTestGroupId::CONTROL_GROUP;
    return text.find("VARIANT_A") != text.npos ? ABTestGroupId::VARIANT_A : ABTestGroupId::NONE;
}

// Once a run, when the analytics services have surely heard of the player.
void ABTestDomainController::SendTelemetry() {
    // Drops the listener, so configurations applied later send nothing until Initialize is called
    // again.
    m_subscriptions.Clear();
    // The delayed action holds this, so the controller has to exist when it runs.
    m_coroutineController->DelayAction(
        [this] {
            m_telemetry->SendObject(RemoteConfigLoadedEvent{ABTestId::TRIBE_MENU, ABTestGroupId::VARIANT_A});
        },
        5);
}
