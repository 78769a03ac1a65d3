/*
 * Tests how the game deals with ads, analytics, cloud saves and remote values. The tests write
 * settings.json into the user folder before they first ask for a service, and that file chooses
 * how ads behave, whether a log is written, which folder serves as the cloud and which address is
 * asked for values. Results are read from callbacks, from files in the same folder and from the
 * controllers. Game time moves through Run, while file writes and server answers take real time
 * and are waited for with FileWriter::Finish and AwaitAnswer.
 */
#include "TinyServer.h"
#include "core/LocalPrefs.h"
#include "core/ManagerKinds.h"
#include "core/TelemetryDispatch.h"
#include "core/TelemetryRecords.h"
#include "economy/Camp.h"
#include "engine/base/Log.h"
#include "engine/platform/FileWriter.h"
#include "liveops/events/CampaignEvents.h"
#include "liveops/events/TimedEventsController.h"
#include "liveops/shop/ShopDomainController.h"
#include "presentation/ScreenLocker.h"
#include "services/ads/AdDomainController.h"
#include "services/ads/AdService.h"
#include "services/online/AnalyticsServices.h"
#include "services/online/GPSAdapter.h"
#include "services/online/RemoteConfig.h"
#include "services/saves/ProfileController.h"

#include <gtest/gtest.h>

#include <atomic>
#include <optional>
#include <thread>

namespace {
class Ads : public testing::Test {
protected:
    // The word in how goes into the JSON unescaped, so it must not contain quotes or backslashes.
    // The two seconds after Initialize give an ad time to load.
    void Start(const std::string& how) {
        camp.folders.WriteUserFile("settings.json", R"({"ads": ")" + how + "\"}");
        camp.Get<AdService>().Initialize([this] { told += "ready "; });
        camp.Run(2);
    }
    // Each callback adds its word to told, so one string shows which of them came, how often and
    // in what order.
    void Watch() {
        camp.Get<AdDomainController>().ShowAd(
            AdLocationId::InstantGems, [this] { told += "reward "; }, [this] { told += "failed "; });
    }

    Camp camp;
    std::string told;
};
}    // namespace

TEST_F(Ads, PayTheirRewardAndATokenWhileTheGameRests) {
    Start("play");
    // A reference, so that Now() gives the current time at each check below.
    const FrameTime& time = camp.Get<FrameTime>();
    ASSERT_TRUE(camp.Get<AdDomainController>().IsAdAvailable());
    Watch();
    camp.Run(1);
    // One second in, the ad covers the screen. Three seconds later Now() must be exactly the same,
    // and after another 2.5, which makes 6.5 in all, the reward is there and time has moved again.
    const double before = time.Now();
    EXPECT_TRUE(camp.Get<ScreenLocker>().IsScreenOverlayLocked());
    camp.Run(3);
    EXPECT_EQ(time.Now(), before);
    EXPECT_EQ(told, "ready ");
    camp.Run(2.5);
    EXPECT_EQ(told, "ready reward ");
    EXPECT_GT(time.Now(), before);
    EXPECT_FALSE(camp.Get<ScreenLocker>().IsScreenOverlayLocked());
    EXPECT_EQ(camp.Held(CurrencyType::AdToken), 1);
    EXPECT_TRUE(camp.Get<AdDomainController>().IsAdAvailable()) << "the next one was loaded meanwhile";
}

TEST_F(Ads, ThatFailPayNothing) {
    Start("unplayable");
    Watch();
    // No frame runs after Watch, so the failure has to be told within ShowAd, and the overlay must
    // be gone by then as well.
    EXPECT_EQ(told, "ready failed ");
    EXPECT_FALSE(camp.Get<ScreenLocker>().IsScreenOverlayLocked());
    EXPECT_EQ(camp.Held(CurrencyType::AdToken), 0);
}

TEST_F(Ads, AreNotThereUntilOneIsLoaded) {
    Start("unloadable");
    EXPECT_FALSE(camp.Get<AdDomainController>().IsAdAvailable());
    // Asking although no ad is available must still be answered, or the caller would go on
    // waiting.
    Watch();
    EXPECT_EQ(told, "ready failed ");
}

TEST_F(Ads, InBetweenPayNothingAndGiveTheGameBack) {
    Start("play");
    AdService& ads = camp.Get<AdService>();
    const auto show = [&] { ads.ShowInterstitial([this] { told += "over "; }); };
    // With nothing loaded the callback comes at once, so whoever shows an ad in between can carry
    // on in the same way as after a real one.
    show();
    EXPECT_EQ(told, "ready over ") << "there is none yet";
    ads.LoadInterstitialAd();
    camp.Run(2);
    show();
    // The ad is still showing after 4 s and over after 5.5, so the second "over" marks its end and
    // not its start.
    camp.Run(4);
    EXPECT_EQ(told, "ready over ");
    camp.Run(1.5);
    EXPECT_EQ(told, "ready over over ");
    EXPECT_FALSE(camp.Get<ScreenLocker>().IsScreenOverlayLocked());
    EXPECT_EQ(camp.Held(CurrencyType::AdToken), 0);
}

TEST(Analytics, AreWrittenOnlyWhenThePlayerWantsIt) {
    for (const bool isWanted : {false, true}) {
        Camp camp;
        if (isWanted) camp.folders.WriteUserFile("settings.json", R"({"analytics": true})");
        camp.Get<TelemetryDispatch>().Initialize();
        using Items = HardCurrencySpendEvent::Items;
        camp.Get<TelemetryDispatch>().SendObject(HardCurrencySpendEvent{Items::Valor1, 12});
        const std::optional<std::string> log = camp.folders.ReadUserFile("analytics.log");
        // Without the setting there may be no log file at all, and that turn of the loop ends
        // below.
        ASSERT_EQ(log.has_value(), isWanted);
        if (!log) continue;
        // One event gives two records: 200 Valor gained, and the purchase that took 12 gems.
        const size_t accrual =
            log->find(R"({"currency":"Valor","amount":200,"source":"Shop","type":"bought"})");
        EXPECT_NE(accrual, log->npos) << *log;
        EXPECT_GT(
            log->find(R"({"purchaseId":"Valor1","purchaseType":"Valor","amount":1,"resources":{"Gems":12}})"),
            accrual);
    }
}

TEST(Analytics, NameTheBoostersThatAreBought) {
    Camp camp;
    camp.folders.WriteUserFile("settings.json", R"({"analytics": true})");
    camp.Get<TelemetryDispatch>().Initialize();
    camp.Give(CurrencyType::Premium, 1000);
    auto& shop = camp.Get<ShopDomainController>();
    for (const CurrencyType type : ShopDomainController::boosterPackKinds) {
        shop.PurchasePack(*shop.GetCurrencyPack(type, 0));
        const std::string bought = R"({"purchaseId":")" + EnumName(type) + R"(","purchaseType":"Booster")";
        // The log is read anew for each kind, because it grows with each purchase.
        EXPECT_NE(camp.folders.ReadUserFile("analytics.log")->find(bought), std::string::npos) << bought;
    }
}

TEST(Analytics, SayOnlyInReportsOnEventsThatTheFirstIsHeldBack) {
    Camp camp;
    camp.folders.WriteUserFile("settings.json", R"({"analytics": true})");
    auto& telemetry = camp.Get<TelemetryDispatch>();
    telemetry.Initialize();
    // Comes before the records are sent, so that all four are made while the event runs.
    camp.Get<TimedEventsController>().ForceStart(CampaignEvent::kBlocker);
    telemetry.SendObject(OrderCompletedEvent{0, ItemType::Copper, "5"});
    telemetry.SendObject(TreeNodePurchaseEvent{{1, 1}, 1, "", ""});
    telemetry.SendObject(ManagerPromotedEvent{1, 0, 1, ManagerType::Undefined, ManagerRarity::Common, 1, 0});
    telemetry.SendObject(LiveOpsTierReachedEvent{1});
    const std::string log = *camp.folders.ReadUserFile("analytics.log");
    std::string told;
    constexpr std::string_view kKey = R"("CampaignType":")";
    // Picks out the value behind each key. at moves past the 16 characters of kKey, and the text
    // up to the next quote is taken, so "CampaignType":"Main" adds "Main ". Searching on from
    // there finds the following key, until none is left.
    for (size_t at = 0; (at = log.find(kKey, at)) != log.npos;) {
        at += kKey.size();
        told += log.substr(at, log.find('"', at) - at) + " ";
    }
    // Four records, four values: the suffix belongs to the last, sent for LiveOpsTierReachedEvent.
    EXPECT_EQ(told, "Main Main Main Main_starter ");
}

TEST(Analytics, LearnByWhichLinkThePlayerCameAndWhatTheyBought) {
    for (const char* link : {"", "https://friends", "customWaterfall"}) {
        Camp camp;
        camp.folders.WriteUserFile("settings.json", R"({"analytics": true})");
        // The link has to be set before ItitializeMMPOnly, because its effect is checked before
        // the full Initialize runs.
        camp.Get<AnalyticsServices>().openedByLink = link;
        camp.Get<TelemetryDispatch>().ItitializeMMPOnly();
        // Compares the stored number with a bool: 1 for customWaterfall, 0 for the other two. For
        // the empty link, link[0] is the terminating zero.
        EXPECT_EQ(camp.Get<LocalPrefs>().GetInt("AS.customWaterfall", 0), link[0] == 'c') << link;
        camp.Get<TelemetryDispatch>().Initialize();
        // The same product is first bought and then restored, and the log may name it once. The
        // second search starts one character further on, so it can't find the first entry again.
        for (const bool isRestored : {false, true})
            camp.Get<ShopDomainController>().HandleInAppPurchaseSuccess(InAppId::InAppId01, isRestored);
        const std::string log = *camp.folders.ReadUserFile("analytics.log");
        const size_t purchase = log.find(R"("contentId":"InAppId01")");
        EXPECT_NE(purchase, log.npos) << log;
        EXPECT_EQ(log.find(R"("contentId")", purchase + 1), log.npos) << "nobody pays twice";
    }
}

TEST(CloudSave, OffersWhatIsFurtherAndTakesNothingButASavedGame) {
    Camp camp;
    const std::filesystem::path folder = camp.folders.User() / "cloud";
    camp.folders.WriteUserFile("settings.json", R"({"cloudFolder": ")" + folder.string() + "\"}");
    camp.Get<ProfileController>().Initialize([] {}, [] {}, [](const std::string&) {});
    camp.Get<ProfileController>().SetSavesEnabled();
    camp.Get<ProfileController>().SaveImmediate();
    // The local file as it is now. A cloud save that is refused must leave it byte for byte the
    // same.
    const std::optional<std::string> mine = camp.folders.ReadUserFile("profile");
    GPSAdapter& cloud = camp.Get<GPSAdapter>();

    // told stays empty when no answer comes within 0.3 s, and that counts as not newer.
    const auto isNewer = [&] {
        std::optional<CloudSaveInfo> told;
        cloud.CheckIfNewerProfileExistsInCloud([&](const CloudSaveInfo& info) { told = info; });
        camp.Run(0.3);
        return told && told->isNewer;
    };
    // An empty problem text means success, and no answer in time counts as failure.
    const auto take = [&] {
        std::optional<bool> isDone;
        cloud.OverwriteLocalSave(false, [&](const std::string& problem) { isDone = problem.empty(); });
        camp.Run(0.3);
        return isDone.value_or(false);
    };
    // Writes the cloud file directly, past the adapter, so that description and data can be chosen
    // freely.
    const auto put = [&](const std::string& description, const std::string& data) {
        camp.folders.WriteUserFile("cloud/cloudProfile.json",
                                   WriteJson(Json::Object({{"description", description}, {"data", data}})));
    };

    EXPECT_FALSE(isNewer()) << "there is none";
    cloud.SaveProfileToGPSCloud([](bool) {});
    camp.Run(0.3);
    // Waits until the file is on disk. Without this the next line could read it too early.
    camp.Get<FileWriter>().Finish();
    const Json saved = ReadJson(*camp.folders.ReadUserFile("cloud/cloudProfile.json")).document;
    EXPECT_FALSE(isNewer()) << "it is the same";
    EXPECT_TRUE(ReadJson(saved["data"].ToText()).document.IsObject());

    // The data is an empty document each time, so the offer rests on the description. A 4 in the
    // first place or a 50 in the third makes it newer, while a description of two parts or without
    // numbers offers nothing.
    for (const auto& [description, expected] : {std::pair("4:639000000000000000:1", true),
                                                {"0:639000000000000000:50", true},
                                                {"0:639000000000000000", false},
                                                {"nonsense", false}}) {
        put(description, "{}");
        EXPECT_EQ(isNewer(), expected) << description;
    }
    EXPECT_FALSE(take()) << "an empty document is no saved game";
    EXPECT_EQ(camp.folders.ReadUserFile("profile"), mine);
    // The data is the camp's own, but encrypting the same text twice gives different bytes, so a
    // changed file shows that it was written again.
    put("4:639000000000000000:9", saved["data"].ToText());
    EXPECT_TRUE(take());
    EXPECT_NE(camp.folders.ReadUserFile("profile"), mine);
}

TEST(RemoteConfig, ComesFromItsAddressTwiceADayAndIsRemembered) {
    // Atomic, so that the server's handler may run on another thread than the test.
    std::atomic<int> asked = 0;
    std::atomic<bool> isUp = true;
    TinyServer server([&](const std::string&) {
        ++asked;
        return isUp ? TinyServer::Ok(R"({"L_LONG_VALUE": 7})") : "HTTP/1.1 500 No\r\n\r\n";
    });
    std::string cache;
    // Each call is a new game with a folder of its own, so cache carries the stored values from
    // one to the next. hoursLater is counted from a new game's clock and isn't added to the call
    // before.
    const auto start = [&](double hoursLater) {
        TestGame game;
        game.clock.Advance(hoursLater * 3600);
        game.folders.WriteUserFile("settings.json", R"({"remoteConfig": ")" + server.Address() + "\"}");
        if (!cache.empty()) game.folders.WriteUserFile("remoteConfigCache.json", cache);
        RemoteConfig& config = game.Get<RemoteConfig>();
        bool isApplied = false;
        Subscriptions listening;
        // Listening starts before Initialize, so values that are applied at once aren't missed.
        // The subscription is declared after isApplied and therefore ends before the variable it
        // writes to.
        listening.Listen(config.OnRemoteConfigApplied, [&] { isApplied = true; });
        config.Initialize([] {});
        // When the server is down nothing is applied, so the second request ends the wait instead.
        AwaitAnswer(game, [&] { return isApplied || (!isUp && asked == 2); });
        game.Get<FileWriter>().Finish();
        cache = game.folders.ReadUserFile("remoteConfigCache.json").value_or("");
        return std::to_string(config.GetLong(RemoteConfigKey::L_LONG_VALUE)) + (isApplied ? " applied" : "");
    };
    // The first start asks the server, the one at 11 hours lives on the cache, and the one at 13
    // asks again, gets an error and keeps 7 without reporting that anything was applied.
    EXPECT_EQ(start(0), "7 applied");
    EXPECT_EQ(start(11), "7 applied");
    EXPECT_EQ(asked, 1);
    isUp = false;
    EXPECT_EQ(start(13), "7") << "the last known values hold";
    EXPECT_EQ(asked, 2);
}

TEST(RemoteConfig, TakesNothingThatWouldHoldUpTheStart) {
    // One text of 150,000 characters spoils the whole set: L_LONG_VALUE stays at 1 although a 7
    // comes with it.
    const std::string values =
        R"({"L_LONG_VALUE": 7, "STR_MESSAGE_KEY": ")" + std::string(150'000, 'x') + "\"}";
    TinyServer server([&](const std::string&) { return TinyServer::Ok(values); });
    for (const bool isCached : {false, true}) {
        TestGame game;
        game.folders.WriteUserFile("settings.json", R"({"remoteConfig": ")" + server.Address() + "\"}");
        // The present time in whole seconds, so that the cache written below looks freshly
        // fetched.
        const std::string fetched = std::to_string(game.clock.UtcMicroseconds() / 1'000'000);
        if (isCached)
            game.folders.WriteUserFile("remoteConfigCache.json", R"({"address": ")" + server.Address() +
                                                                     R"(", "fetched": )" + fetched +
                                                                     R"(, "values": )" + values + "}");
        RemoteConfig& config = game.Get<RemoteConfig>();
        bool isApplied = false, isRefused = false;
        // An error in the log serves as the sign of refusal, so the wait below ends whether the
        // values are taken or not.
        const Log::Capture log(
            [&](LogLevel level, std::string_view) { isRefused |= level == LogLevel::Error; }, true);
        Subscriptions listening;
        listening.Listen(config.OnRemoteConfigApplied, [&] { isApplied = true; });
        config.Initialize([] {});
        EXPECT_TRUE(AwaitAnswer(game, [&] { return isApplied || isRefused; }));
        EXPECT_EQ(config.GetLong(RemoteConfigKey::L_LONG_VALUE), 1) << isCached;
    }
}
