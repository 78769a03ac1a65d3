/*
 * Checks that game time follows a server's clock when one answers and that setting the device's
 * clock brings no gain. Small local servers play the remote side, and their addresses go into
 * settings.json before the service under test is fetched. The tests then move the simulated clock
 * through game and read the result from the shared TimeProvider. Answers over a socket take real
 * time, so they are waited for with Await. The last test covers the online check, where several
 * callers share one probe.
 */
#include "TestGame.h"
#include "TinyServer.h"
#include "core/CooldownController.h"
#include "core/EventNotifierSystem.h"
#include "core/TimeProvider.h"
#include "services/online/CheckInternetConnectionService.h"
#include "services/online/ServerTimeSyncService.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <atomic>

namespace {
class ServerTime : public testing::Test {
protected:
    template <class Condition>
    bool Await(Condition condition) {
        return AwaitAnswer(game, condition);
    }
    void UseServers(const std::string& first, const std::string& second) {
        // Doubled braces are fmt's escape for single ones, so only the two quoted {} are filled
        // in.
        game.folders.WriteUserFile(
            "settings.json",
            fmt::format(R"({{"timeServer": "{}", "timeServerProxy": "{}"}})", first, second));
    }
    DateTime DeviceTime() { return DateTime::FromUnixMicroseconds(game.clock.UtcMicroseconds()); }
    std::string TimeAnswer(TimeSpan ahead) {
        return fmt::format(R"({{"status":200,"timestamp":{}}})",
                           (DeviceTime() + ahead).ToUnixMicroseconds() / 1000);
    }

    // Members are built in the order they are declared and time refers into game, so game has to
    // stay first.
    TestGame game;
    TimeProvider& time = game.Get<TimeProvider>();
    // Empty until the callback comes, which tells "no answer yet" from a failed sync.
    std::optional<bool> synced;
};

const TimeSpan kAnHour = TimeSpan::FromHours(1);
}    // namespace

TEST_F(ServerTime, IsThisDevicesWhereThereIsNoServer) {
    game.Get<ServerTimeSyncService>().Initialize([&](bool isSynced) { synced = isSynced; });
    // Holds because the optional is empty: Initialize doesn't call back before it returns.
    EXPECT_FALSE(synced);
    game.Run(0.3);
    EXPECT_EQ(synced, true);
    EXPECT_LT(std::abs(time.TotalOffset().TotalSeconds()), 0.002);
}

TEST(ServerTimeAnswer, CountsOnlyWithAStatusAndATime) {
    const auto parse = ServerTimeSyncService::TryParseServerTime;
    // 1798102800 seconds after the start of 1970 is 9:00 UTC on 24 December 2026. An extra member
    // does no harm.
    EXPECT_EQ(parse(R"({"status":200,"timestamp":1798102800000,"more":1})"),
              DateTime::FromDate(2026, 12, 24, 9));
    // Refused are texts without both members, a status other than 200, and times that are zero,
    // negative, far from the present or, like 1e300, beyond a 64-bit integer.
    for (const char* bad : {"", "hello", "[]", "{}", R"({"status":503,"timestamp":1798102800000})",
                            R"({"status":200,"timestamp":0})", R"({"status":200,"timestamp":-5})",
                            R"({"status":200,"timestamp":86400000})",           // 1970
                            R"({"status":200,"timestamp":253402300799000})",    // the last second of 9999
                            R"({"status":200,"timestamp":1e300})"})
        EXPECT_FALSE(parse(bad)) << bad;
}

TEST_F(ServerTime, ComesFromTheSecondAddressWhenTheFirstIsOfNoUse) {
    std::atomic<int> firstAsked = 0, secondAsked = 0;
    const std::string good = TimeAnswer(kAnHour);
    // The reply itself is OK and its time well formed; the 503 in the body is enough to send the
    // service to the second address.
    TinyServer first([&](const std::string&) {
        ++firstAsked;
        return TinyServer::Ok(R"({"status":503,"timestamp":1798102800000})");
    });
    TinyServer second([&](const std::string&) {
        ++secondAsked;
        return TinyServer::Ok(good);
    });
    UseServers(first.Address() + "/ping", second.Address() + "/ping");
    game.Get<ServerTimeSyncService>().Initialize([&](bool isSynced) { synced = isSynced; });
    ASSERT_TRUE(Await([&] { return synced.has_value(); }));
    EXPECT_TRUE(*synced);
    EXPECT_LT(std::abs((time.TotalOffset() - kAnHour).TotalSeconds()), 1);
    EXPECT_EQ(firstAsked, 1);
    EXPECT_EQ(secondAsked, 1);
}

TEST_F(ServerTime, IsAskedForUntilItIsKnown) {
    std::atomic<bool> isUp = false;
    const std::string good = TimeAnswer(kAnHour);
    TinyServer server(
        [&](const std::string&) { return isUp ? TinyServer::Ok(good) : "HTTP/1.1 500 No\r\n\r\n"; });
    UseServers(server.Address(), "");
    game.Get<ServerTimeSyncService>().Initialize([&](bool isSynced) { synced = isSynced; });
    ASSERT_TRUE(Await([&] { return synced.has_value(); }));
    EXPECT_FALSE(*synced);

    // Away without the server's time: the clock stands still.
    const DateTime left = time.ClientUTCTime();
    game.Get<EventNotifierSystem>().HandlePaused(true);
    game.clock.Advance(3600);
    game.Get<EventNotifierSystem>().HandlePaused(false);
    EXPECT_EQ(time.ClientUTCTime(), left);

    isUp = true;
    // The first attempt has already reported failure, so the sync awaited here has to come from a
    // later one that the service makes by itself.
    game.Frame(5);
    EXPECT_TRUE(Await([&] { return time.IsServerTimeSynced(); }));
}

TEST_F(ServerTime, ResistsADeviceWhoseClockIsSet) {
    game.Get<ServerTimeSyncService>().Initialize([](bool) {});
    game.Get<CooldownController>().Initialize();
    game.Run(0.3);
    bool isOver = false;
    // An hour's jump is longer than this cooldown, so it would end at the next frame if game time
    // followed the device.
    const auto boost = game.Get<CooldownController>().CreateCooldown(
        2000, [&] { isOver = true; }, true);
    const auto setClock = [&](TimeSpan ahead) {
        game.clock.SetUtcMicroseconds((DeviceTime() + ahead).ToUnixMicroseconds());
    };
    const DateTime before = time.ClientUTCTime();
    setClock(kAnHour);
    game.Frame();
    EXPECT_FALSE(isOver) << "not even for one frame";
    game.Run(61, 1);
    EXPECT_LT(time.ClientUTCTime() - before, TimeSpan::FromSeconds(62));
    EXPECT_GT(time.ClientUTCTime() - before, TimeSpan::FromSeconds(60));

    setClock(-kAnHour);    // and at once after a pause
    game.Get<EventNotifierSystem>().HandlePaused(true);
    game.Get<EventNotifierSystem>().HandlePaused(false);
    EXPECT_GT(time.ClientUTCTime() - before, TimeSpan::FromSeconds(60));

    // 61 + 4 + 61 makes 126 seconds. Had the 4 been taken out as well, about 122 would remain and
    // miss the limit of 125.
    setClock(TimeSpan::FromSeconds(4));    // a small difference stays
    game.Run(61, 1);
    EXPECT_GT(time.ClientUTCTime() - before, TimeSpan::FromSeconds(125));
}

TEST_F(ServerTime, GoesOnFromTheLatestMomentThatIsKnown) {
    ServerTimeSyncService& service = game.Get<ServerTimeSyncService>();
    // No frame runs between the calls, so DeviceTime stands still and offsets compare exactly.
    // Each call starts from the offset the last one left: a moment ahead of the device or older
    // than the game's time changes nothing, one in between moves the game forward.
    const auto load = [&](TimeSpan saved) {
        service.ApplyOfflineFreeze(DeviceTime() + saved);
        return time.TotalOffset();
    };
    EXPECT_EQ(load(-kAnHour), -kAnHour);
    EXPECT_EQ(load(kAnHour), -kAnHour) << "it hasn't come yet";
    EXPECT_EQ(load(TimeSpan::FromHours(-3)), -kAnHour) << "that camp has rested since";
    EXPECT_EQ(load(TimeSpan::FromHours(-0.5)), TimeSpan::FromHours(-0.5));
    EXPECT_FALSE(time.IsServerTimeSynced());
}

TEST_F(ServerTime, OneProbeAnswersEverybodyWhoWantsToBeOnline) {
    std::atomic<int> asked = 0;
    std::atomic<bool> isUp = true;
    TinyServer server([&](const std::string& request) {
        asked += request.starts_with("HEAD");
        return isUp ? TinyServer::Ok("") : "HTTP/1.1 500 No\r\n\r\n";
    });
    UseServers(server.Address(), "");
    CheckInternetConnectionService& service = game.Get<CheckInternetConnectionService>();
    std::string told;
    const auto ask = [&] { service.CheckInternetConnection([&] { told += '+'; }, [&] { told += '-'; }); };
    // Three requests come in before the probe has answered and share it; the one without callbacks
    // is allowed too.
    ask();
    service.CheckInternetConnection(nullptr, nullptr);
    ask();
    EXPECT_EQ(told, "");
    EXPECT_TRUE(Await([&] { return told == "++"; })) << told;
    isUp = false;
    ask();
    EXPECT_EQ(told, "+++") << "the answer is still fresh";
    // By default the answer is now too old, but a limit of 30 still accepts it at once, although
    // the server is down. The plain ask after that starts the second probe and gets the minus.
    game.Frame(11);
    service.CheckInternetConnection([&] { told += '+'; }, nullptr, 30);
    EXPECT_EQ(told, "++++") << "fresh enough for whoever says so";
    ask();
    EXPECT_TRUE(Await([&] { return told == "++++-"; })) << told;
    EXPECT_EQ(asked, 2);
}
