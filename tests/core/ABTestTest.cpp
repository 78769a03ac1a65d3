/*
 * Checks how remote settings reach the game's switches, from JSON in the player's folder to the
 * A/B groups and the telemetry event. Where a test wants a file, it has to be written before
 * RemoteConfig's Initialize, and frames have to run after that call before the values are checked.
 */
#include "TestGame.h"
#include "core/ABTestDomainController.h"
#include "core/Dispatch.h"
#include "core/TelemetryDispatch.h"
#include "core/TelemetryRecords.h"
#include "services/online/RemoteConfig.h"

#include <fmt/core.h>
#include <gtest/gtest.h>

TEST(ABTests, FollowTheRemoteConfiguration) {
    TestGame game;
    game.folders.WriteUserFile(
        "remoteConfig.json",
        R"({"B_GENERATOR_DISABLED": false, "CLIFFS_DISABLED_TEST_GROUP_ID": "my variant_a",
                                   "REDROCK_DISABLED_TEST_GROUP_ID": "VARIANT_A of control", "TOURNAMENT_MAX_SCORE_E": 20})");
    const ABTestDomainController& tests = game.Get<ABTestDomainController>();
    // One digit per test, asked anew on each call, so the string before loading can be compared
    // with the one after: the second, fifth and sixth digits go from 2 to 0, 0 to 1 and 0 to 2.
    const auto groups = [&] {
        std::string text;
        for (const EnumEntry& entry : EnumEntries<ABTestId>())
            text +=
                std::to_string(static_cast<int>(tests.GetTestGroupId(static_cast<ABTestId>(entry.value))));
        return text;
    };
    EXPECT_EQ(groups(), "02210021002") << "by the built-in defaults";
    game.Get<RemoteConfig>().Initialize([] {});
    game.Run(1);
    EXPECT_EQ(groups(), "00211221002");
    EXPECT_EQ(game.Get<RemoteConfig>().GetLong(RemoteConfigKey::TOURNAMENT_MAX_SCORE_E), 20);
    EXPECT_EQ(game.Get<RemoteConfig>().GetString(RemoteConfigKey::L_LONG_VALUE), "1");
}

TEST(RemoteConfig, ReadsAFlagHoweverItIsWritten) {
    // The default of this flag is true, as the last case shows. So the cases that expect false are
    // the ones that prove the file was read.
    for (const auto& [written, isOn] : {std::pair{"false", false},
                                        {"0", false},
                                        {R"("0")", false},
                                        {R"("False")", false},
                                        {R"("1")", true},
                                        {R"("off")", true}}) {    // a slip: the default holds
        TestGame game;
        game.folders.WriteUserFile("remoteConfig.json",
                                   fmt::format(R"({{"B_GENERATOR_DISABLED": {}}})", written));
        game.Get<RemoteConfig>().Initialize([] {});
        game.Run(1);
        EXPECT_EQ(game.Get<RemoteConfig>().GetBool(RemoteConfigKey::B_GENERATOR_DISABLED), isOn) << written;
    }
}

TEST(ABTests, AreReportedOnceAWhileAfterTheConfigurationIsThere) {
    TestGame game;
    struct Handler : DispatchHandler {
        Handler() {
            RegisterTypeHandler<RemoteConfigLoadedEvent>([this](const RemoteConfigLoadedEvent&) { ++count; });
        }
        int count = 0;
    } handler;
    game.Get<TelemetryDispatch>().RegisterHandler(handler);
    game.Get<ABTestDomainController>().Initialize();
    int completed = 0;
    game.Get<RemoteConfig>().Initialize([&] { ++completed; });
    game.Run(4.5);
    EXPECT_EQ(handler.count, 0);
    EXPECT_EQ(completed, 1);
    // A second application of the configuration, raised by hand inside the wait, must not lead to
    // a second report: after 14.5 seconds the count is still 1.
    game.Get<RemoteConfig>().OnRemoteConfigApplied.Raise();
    game.Run(10);
    EXPECT_EQ(handler.count, 1);
}
