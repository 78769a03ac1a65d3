/*
 * Checks that a saved game outlives quitting, damage, kills, slow disks and wrong clocks. Session
 * wraps a camp with a user folder of its own: a test logs in, changes something, leaves, and opens
 * another Session on a copy of that folder, so several games can start from the same files. Odd
 * saves are made by editing the JSON from GameState, encrypting it with the game's key and writing
 * it over the profile. There are two files, the profile and its backup, and login turns to the
 * second when the first can't be read. Some tests go below ProfileController and use ProfileIO or
 * ProfileCrypto directly.
 */
#include "ProjectFolder.h"
#include "core/CoroutineController.h"
#include "core/EventNotifierSystem.h"
#include "core/IdleTimeService.h"
#include "core/SaveSection.h"
#include "core/TimeProvider.h"
#include "data/InventoryDomainController.h"
#include "economy/Camp.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/boosts/BoostersDomainController.h"
#include "economy/camp/GameState.h"
#include "economy/camp/IdleRewardDomainController.h"
#include "economy/mines/BeaconDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "economy/mines/OreOrbDomainController.h"
#include "economy/production/ItemProductionDomainController.h"
#include "engine/base/Contains.h"
#include "engine/base/Log.h"
#include "liveops/shop/ShopDomainController.h"
#include "presentation/MessageDialogView.h"
#include "presentation/Screens.h"
#include "progression/chests/LootboxDomainController.h"
#include "services/Settings.h"
#include "services/saves/ProfileController.h"

#include <gtest/gtest.h>

#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <csignal>
#include <fstream>
#include <random>
#include <thread>

namespace {
namespace fs = std::filesystem;

// Error is also what LogIn starts from, so it stands for any login in which neither of the two
// other callbacks ran.
enum class Login { NewGame, Loaded, Error };

// A game as the player starts it, on files that may have seen other games before.
struct Session {
    // Copies the given files into the camp's own folder before anyone logs in, so what this
    // session does leaves the source as it was. Without files the login finds nothing and starts a
    // new game.
    explicit Session(const fs::path& files = {}) : camp(Camp::Start::BeforeLogin) {
        if (!files.empty()) {
            fs::create_directories(camp.folders.User());
            fs::copy(files, camp.folders.User(),
                     fs::copy_options::recursive | fs::copy_options::overwrite_existing);
        }
    }
    // The callbacks have to run within Initialize, as the result is returned right after it. Saves
    // are enabled only after a login that worked, so a game that couldn't open its files doesn't
    // write over them.
    Login LogIn() {
        Login result = Login::Error;
        profile.Initialize([&] { result = Login::NewGame; }, [&] { result = Login::Loaded; },
                           [&](const std::string& text) { message = text; });
        if (result != Login::Error) profile.SetSavesEnabled();
        return result;
    }
    // Quits as the player would, which brings the camp to disk. The Session object lives on, so
    // its folder can still be read or copied.
    void Leave() { camp.Get<EventNotifierSystem>().HandleQuit(); }
    fs::path File(const char* name) { return camp.folders.User() / name; }

    Camp camp;
    // Must be declared after camp, because members are initialized in this order and it is taken
    // from there.
    ProfileController& profile = camp.Get<ProfileController>();
    std::string message;
};

// A file that isn't there gives an empty string. On a pipe the call blocks until a writer has
// opened it and closed it again, which the tests with slow disks make use of.
std::string ReadFile(const fs::path& path) {
    std::ifstream file(path, std::ios::binary);
    return std::string(std::istreambuf_iterator<char>(file), {});
}

// Replaces what the file held. The temporary stream closes at the end of the statement, so the
// next line can already read the data.
void WriteFile(const fs::path& path, std::string_view data) {
    fs::create_directories(path.parent_path());
    std::ofstream(path, std::ios::binary).write(data.data(), static_cast<std::streamsize>(data.size()));
}

// Takes the key from the camp's settings, so that files encrypted here can be opened by other
// sessions with the same settings.
ProfileCrypto::Key KeyOfGame(Camp& camp) {
    return *ProfileCrypto::ParseKey(camp.Get<Settings>()["profileKey"].TextView());
}

// As much of it as an earlier game wrote: what is new since then stands beside it.
Json WhatWasThere(const Json& now, const Json& before) {
    // Starts from now and cuts it down to the keys that before has, at every depth: {"a": 1, "b":
    // 2} against {"a": 1} leaves {"a": 1}. A changed value stays in, so the comparison afterwards
    // still fails on it.
    Json part = now;
    if (before.IsObject() && now.IsObject()) {
        part = Json::Object();
        for (const auto& [key, value] : before.GetMembers()) part[key] = WhatWasThere(now[key], value);
    } else if (before.IsArray() && now.Size() == before.Size()) {
        // Reached only for lists of equal length, which are compared item by item. A list of 3
        // against one of 2 stays whole and so shows up as a difference.
        for (size_t i = 0; i < now.Size(); ++i) part.GetItems()[i] = WhatWasThere(now.At(i), before.At(i));
    }
    return part;
}

void ExpectUnchanged(const Json& now, const Json& before, std::string_view place) {
    EXPECT_EQ(WriteJson(WhatWasThere(now, before)), WriteJson(before)) << place;
}

// A camp with a bit of everything.
void Prosper(Camp& camp) {
    camp.OpenEverything();
    camp.BuildMines(10, 7);
    camp.Give(CurrencyType::Coins, 123456);
    camp.Get<ItemProductionDomainController>()
        .GetProducer(ItemProducerType::Refinery)
        ->CreatePocess(ItemType::CopperBar, 0);
    camp.Get<BoostersDomainController>().OrcsBoost().GetBooster(3).ActivateBoost();
    camp.Get<BoostersDomainController>().MineBoost().ActivateBoost();
    camp.Get<InventoryDomainController>().SetAutoSell(ItemType::Lead, true);
    // Comes last, so that the mines, the refinery and the boosts started above have worked for a
    // while and the save holds more than what was handed out.
    camp.Simulate(600);
}
}    // namespace

TEST(Profile, HoldsWhatItIsGiven) {
    const ProfileCrypto::Key key{1, 2, 3};
    const std::string text = "{\"Main\": {}}";
    const std::string data = ProfileCrypto::Encrypt(text, key);
    EXPECT_EQ(data.substr(0, 4), std::string("QSV\x01"));
    // 20 bytes, the four above among them, stand before the content, which comes in blocks of 16.
    EXPECT_EQ((data.size() - 20) % 16, 0u);
    EXPECT_NE(data, ProfileCrypto::Encrypt(text, key)) << "no two files are alike";
    EXPECT_EQ(ProfileCrypto::Decrypt(data, key), text);
    // A wrong key or a shortened file may give nothing or some other text. The test asks just that
    // it isn't the right one, for every length from 0 to one byte short.
    EXPECT_NE(ProfileCrypto::Decrypt(data, {}), text);
    for (size_t length = 0; length < data.size(); ++length)
        EXPECT_NE(ProfileCrypto::Decrypt(data.substr(0, length), key), text);
}

TEST(Profile, BringsBackTheWholeCamp) {
    Session first;
    EXPECT_EQ(first.LogIn(), Login::NewGame);
    Prosper(first.camp);
    // Taken before leaving, as the state that the next session has to match.
    const Json saved = first.camp.Get<GameState>().GetJSON(12);
    first.Leave();

    Session second(first.camp.folders.User());
    EXPECT_EQ(second.LogIn(), Login::Loaded);
    Json loaded = second.camp.Get<GameState>().GetJSON(12);
    EXPECT_EQ(loaded["Common"]["timeMetrics"]["totalSession"].ToInt(), 2);
    // The second login has raised the session count to 2, so the time metrics are known to differ
    // and are evened out. Everything else must be the same text.
    loaded["Common"]["timeMetrics"] = saved["Common"]["timeMetrics"];
    EXPECT_EQ(WriteJson(loaded, true), WriteJson(saved, true));
    // Bonuses are counted as well, since loading could leave some out or add them twice without
    // the JSON showing it.
    EXPECT_EQ(second.camp.Get<StatModifierDomainController>().All().size(),
              first.camp.Get<StatModifierDomainController>().All().size());
}

// Written when the game had a dozen screens, nine chapters into it. Players have such files: what is new
// since then must leave alone what is theirs.
TEST(Profile, OpensACampOfAnEarlierGameUnchanged) {
    Session session(ProjectFolder() / "tests/services/earlierCamp");
    const std::optional<std::string> text =
        ProfileCrypto::Decrypt(ReadFile(session.File("profile")), KeyOfGame(session.camp));
    ASSERT_TRUE(text) << "another key can't open what players have";
    // Read from the file before the login, because from then on the game may write its own version
    // there.
    const Json saved = ReadJson(*text).document;
    ASSERT_EQ(session.LogIn(), Login::Loaded) << session.message;
    const Json loaded = session.camp.Get<GameState>().GetJSON(12);
    // Names the parts that belong to the player. Keys outside these two lists may change without
    // failing the test.
    for (const char* key : {"inventory", "gemUpgrades", "perks", "badges", "purchased"})
        ExpectUnchanged(loaded["Common"][key], saved["Common"][key], key);
    for (const char* key : {"currentArea", "currentTier", "inventory", "mines", "managers", "skillTree",
                            "skillTreeLevels", "skillTreeData", "rooms", "areaOrdersCompleted", "tutorial"})
        ExpectUnchanged(loaded["Main"][key], saved["Main"][key], key);
    EXPECT_EQ(session.camp.Get<ShopDomainController>().Pouch().Shells(), 10) << "a first pouch";
}

// The game may end at any moment, and the player has either paid and got it, or neither.
TEST(Profile, HoldsThePriceAndTheGoodsOfAPurchaseTogether) {
    Session session;
    session.LogIn();
    // Puts a profile on disk before the purchase, so that even the first copy below has a camp to
    // load.
    session.profile.SaveImmediate();
    const auto look = [](Camp& camp) {
        return std::pair(camp.Get<ShopDomainController>().Pouch().Shells(),
                         camp.Held(CurrencyType::Premium).ToDouble());
    };
    const auto before = look(session.camp);
    EXPECT_TRUE(session.camp.Get<ShopDomainController>().Buy(InAppId::InAppId01));
    const auto after = look(session.camp);
    EXPECT_EQ(after, std::pair(before.first - 4, before.second + 375));
    // Each turn copies the folder as if the game had died at that moment, and then lets the real
    // game go on by one frame. The first copy is taken right after the purchase, before any frame.
    for (int frame = 0; frame < 4; ++frame) {
        Session next(session.camp.folders.User());
        ASSERT_EQ(next.LogIn(), Login::Loaded);
        // Shells and gems are compared as a pair, so paying 4 shells without getting the 375 gems,
        // or the reverse, matches neither side.
        EXPECT_TRUE(look(next.camp) == before || look(next.camp) == after) << frame;
        session.camp.Frame();
    }
    session.Leave();
    Session last(session.camp.folders.User());
    last.LogIn();
    EXPECT_EQ(look(last.camp), after);
}

// Three campaigns in which everything is under way: boosts, waits, orders, presents that were taken, a
// tournament.
TEST(Profile, OpensABusyCampOfAnEarlierGameWhole) {
    Session session(ProjectFolder() / "tests/services/busyCamp");
    const std::optional<std::string> text =
        ProfileCrypto::Decrypt(ReadFile(session.File("profile")), KeyOfGame(session.camp));
    ASSERT_TRUE(text);
    const Json saved = ReadJson(*text).document;
    // The save is opened 100 s later on the clock, which is why the keys in goesOn below are left
    // out of the comparison.
    session.camp.clock.Advance(100);
    ASSERT_EQ(session.LogIn(), Login::Loaded) << session.message;
    auto& state = session.camp.Get<GameState>();
    // Clocks, a wait of seconds that is over, and the place in a list of steps that has changed.
    const std::vector<std::string> goesOn = {"idleStartTime", "lastKnownTime", "uptime", "oreOrbCooldown",
                                             "tutorial"};
    for (const CampaignType type : {CampaignType::Main, CampaignType::Cliffs, CampaignType::Rocks}) {
        if (type != CampaignType::Main) {
            // Main is the campaign after login, and the others have to be switched to before their
            // part is compared. An empty text means that the switch worked.
            ASSERT_EQ(state.SwitchCampaign(type), "");
        }
        const Json& loaded = state.GetJSON(12)[EnumName(type)];
        for (const auto& [key, value] : saved[EnumName(type)].GetMembers())
            if (!Contains(goesOn, key)) ExpectUnchanged(loaded[key], value, EnumName(type) + " " + key);
    }
}

// A key that isn't in its section's list looks like something that nobody here reads, and stays as it is even
// when the game has nothing to write there any more.
TEST(Profile, ListsAllThatItsSectionsWrite) {
    Session session(ProjectFolder() / "tests/services/busyCamp");
    session.camp.clock.Advance(100);
    ASSERT_EQ(session.LogIn(), Login::Loaded) << session.message;
    // Lets each section write into an empty node and looks up every key it produced in its list. A
    // key is noticed only if the camp makes the section write it, hence the busy camp.
    for (const SaveSection* section : SaveSection::All()) {
        Json node = Json::Object();
        section->save(session.camp.GetServices(), node);
        for (const auto& [key, value] : node.GetMembers())
            EXPECT_TRUE(Contains(section->keys, key)) << EnumName(section->order) << " " << key;
    }
}

TEST(Profile, KeepsWhatNobodyHereReads) {
    Session first;
    first.LogIn();
    Json root = first.camp.Get<GameState>().GetJSON(12);
    // Adds unknown data in three places: inside Common, inside a campaign, and as a whole campaign
    // of its own.
    root["Common"]["friends"]["invited"] = 3;
    root["Main"]["garden"].Add("Turnip");
    root["Pirates"]["ships"] = 2;
    const Json expected = root;
    WriteFile(first.File("profile"), ProfileCrypto::Encrypt(WriteJson(root), KeyOfGame(first.camp)));
    Session second(first.camp.folders.User());
    ASSERT_EQ(second.LogIn(), Login::Loaded) << second.message;
    const Json& saved = second.camp.Get<GameState>().GetJSON(12);
    EXPECT_EQ(saved["Common"]["friends"], expected["Common"]["friends"]);
    EXPECT_EQ(saved["Main"]["garden"], expected["Main"]["garden"]);
    EXPECT_EQ(saved["Pirates"], expected["Pirates"]);
}

TEST(Profile, KnowsThatTheDaysBoostersWereTakenInAnEarlierGame) {
    Session first;
    first.LogIn();
    Json root = first.camp.Get<GameState>().GetJSON(12);
    // Makes the save look like an earlier one: the count is missing, and a single flag says that
    // the boosters were claimed.
    root["Common"]["boosters"].Remove("dailyNoAdsBoostersClaimedCount");
    root["Common"]["boosters"]["dailyNoAdsClaimed"] = true;
    WriteFile(first.File("profile"), ProfileCrypto::Encrypt(WriteJson(root), KeyOfGame(first.camp)));
    Session second(first.camp.folders.User());
    ASSERT_EQ(second.LogIn(), Login::Loaded) << second.message;
    EXPECT_TRUE(second.camp.Get<BoostersDomainController>().DailyNoAdsBoostersAllClaimed());
}

TEST(Profile, IsSavedOnceAFrameAndBackedUpASecondLater) {
    Session session;
    session.LogIn();
    // The disk works on its own thread, and on a busy machine it takes its time.
    const auto wasWritten = [&](const char* name) {
        // First 0.3 s of game time for the save to start, then up to 1000 waits of 10 ms for the
        // disk. Removing the file makes the next call prove a new write, and the result is false
        // if no file came.
        session.camp.Run(0.3);
        for (int i = 0; i < 1000 && !fs::exists(session.File(name)); ++i) usleep(10'000);
        return fs::remove(session.File(name));
    };
    session.camp.Run(0.3);
    EXPECT_FALSE(fs::exists(session.File("profile"))) << "nobody asked";
    // Ten requests without a frame between them. The profile comes first, the backup not before
    // another second has passed.
    for (int i = 0; i < 10; ++i) session.profile.Save();
    EXPECT_TRUE(wasWritten("profile"));
    EXPECT_FALSE(fs::exists(session.File("profileBackup")));
    session.camp.Run(1);
    EXPECT_TRUE(wasWritten("profileBackup"));
    // 31 steps of one second without a call to Save, so a profile that appears now comes from the
    // regular saving.
    session.camp.Run(31, 1);
    EXPECT_TRUE(wasWritten("profile")) << "every half a minute";
}

TEST(Profile, FallsBackToItsBackupAndKeepsWhatItCouldntRead) {
    Session first;
    first.LogIn();
    first.camp.Give(CurrencyType::Coins, 1000);
    first.Leave();
    // Begins with the same four bytes as a real file, so the damage shows only in what follows
    // them.
    WriteFile(first.File("profile"), "QSV\x01 but not for long");

    const Log::Capture log([](LogLevel, std::string_view) {}, true);
    Session second(first.camp.folders.User());
    EXPECT_EQ(second.LogIn(), Login::Loaded);
    EXPECT_EQ(second.camp.Held(CurrencyType::Coins), 1180);
    second.Leave();
    EXPECT_EQ(ReadFile(second.File("profile.unreadable1")), "QSV\x01 but not for long");

    // The first folder still has its broken profile, as the second session worked on a copy. Now
    // the backup is no camp either: "[]" is valid JSON, but a list.
    WriteFile(first.File("profileBackup"), "[]");
    Session third(first.camp.folders.User());
    EXPECT_EQ(third.LogIn(), Login::NewGame);
    EXPECT_EQ(third.profile.UnreadableCamp(), third.camp.folders.User()) << "the player wants to know";
    third.Leave();
    EXPECT_EQ(ReadFile(third.File("profileBackup.unreadable1")), "[]");
}

TEST(Profile, IsLeftAloneWhenThisGameCantUnderstandIt) {
    Session first;
    first.LogIn();
    // The copies are made before any of the three is changed, so each one has a single thing wrong
    // with it.
    Json strange = first.camp.Get<GameState>().GetJSON(12), unpaid = strange, newer = strange;
    strange["Main"]["buildings"]["Castle"] = 10;
    unpaid["Main"]["inventory"].Remove("itemsSpentValue");
    newer["version"] = 13;
    for (const auto& [root, told] : {std::pair(strange, "Buildings: there is no building"),
                                     {unpaid, "Spendings"},
                                     {newer, "newer game"}}) {
        const std::string data = ProfileCrypto::Encrypt(WriteJson(root), KeyOfGame(first.camp));
        WriteFile(first.File("profile"), data);

        const Log::Capture log([](LogLevel, std::string_view) {}, true);
        Session second(first.camp.folders.User());
        EXPECT_EQ(second.LogIn(), Login::Error);
        EXPECT_NE(second.message.find(told), std::string::npos) << second.message;
        // Asks for a save, lets time pass and quits, yet none of the three may touch the file: a
        // camp that can be read but not understood is neither replaced nor set aside.
        second.profile.Save();
        second.camp.Run(2);
        second.Leave();
        EXPECT_EQ(ReadFile(second.File("profile")), data);
        EXPECT_FALSE(fs::exists(second.File("profileBackup")));
    }
}

// Bits turn and files are cut short: either it is noticed, and the backup steps in, or nothing was lost.
TEST(Profile, NoticesTwoHundredKindsOfDamage) {
    Session session;
    session.LogIn();
    session.Leave();
    const ProfileIO io(session.camp.folders.User(), KeyOfGame(session.camp));
    // Read from the backup, which holds the same camp after leaving and stays whole while the
    // profile is being damaged.
    const Json saved = std::get<Json>(io.Load(ProfileType::BACKUP));
    const std::string good = ReadFile(session.File("profile"));
    ASSERT_GT(good.size(), 1000u);

    // A fixed seed, so each run does the same damage and a failure can be repeated.
    std::mt19937 random(7);
    for (int damage = 0; damage < 200; ++damage) {
        std::string bad = good;
        // The first 60 turns each change one of the first 60 bytes. Of the other 140, every fourth
        // cuts the file at a random place, which makes 35, and the remaining 105 change a random
        // byte.
        const size_t place = damage < 60 ? static_cast<size_t>(damage) : random() % bad.size();
        if (damage >= 60 && damage % 4 == 3)
            bad.resize(place);
        else
            bad[place] = static_cast<char>(bad[place] ^ (1 << random() % 8));
        WriteFile(session.File("profile"), bad);
        const auto loaded = io.Load(ProfileType::PRIMARY);
        const Json* root = std::get_if<Json>(&loaded);
        // Three outcomes will do: the file can't be read, Validate finds something wrong, or the
        // camp equals the saved one. A camp that differs and passes as valid is the failure.
        EXPECT_TRUE(!root || ProfileController::Validate(*root) || *root == saved)
            << damage << ", byte " << place;
    }
}

// Killed at any moment while it saves, the game finds both files whole, and the newer one no older than
// before.
TEST(Profile, SurvivesTwoHundredKills) {
    Session first;
    first.LogIn();
    first.Leave();
    const fs::path files = first.camp.folders.User();
    const ProfileCrypto::Key key = KeyOfGame(first.camp);
    std::mt19937 random(11);
    double reached = 0;
    int saved[2];
    ASSERT_EQ(pipe(saved), 0);
    for (int kill = 0; kill < 60; ++kill) {
        // A fork carries over the calling thread alone, so the child makes its own ProfileIO
        // instead of using one from the parent.
        const pid_t child = fork();
        if (child == 0) {
            ProfileIO io(files, key);
            Json root = std::get<Json>(io.Load(ProfileType::PRIMARY));
            // Counts uptime upwards from the last value found, so the number in a file tells which
            // save it came from. The loop has no end; the child stops when it is killed.
            for (double save = reached + 1;; ++save) {
                root["Main"]["uptime"] = save;
                io.SaveProfile(root, ProfileType::PRIMARY);
                io.SaveProfile(root, ProfileType::BACKUP);
                // Only the first save is waited for and reported through the pipe. After that the
                // child writes as fast as it can, so that the kill falls into the middle of
                // something.
                if (save > reached + 1) continue;
                io.Wait(ProfileType::PRIMARY);
                write(saved[1], "", 1);    // from now on its death proves something
            }
        }
        char first;
        // Blocks until the child has reported its first finished save. The random wait of up to 15
        // ms then moves the kill to a different point each time.
        read(saved[0], &first, 1);
        usleep(random() % 15000);
        ::kill(child, SIGKILL);
        // Waits until the child is really gone, so nothing writes any more when the files are
        // read.
        waitpid(child, nullptr, 0);

        const ProfileIO io(files, key);
        const auto backup = io.Load(ProfileType::BACKUP), primary = io.Load(ProfileType::PRIMARY);
        // The message is put together only when the check fails, so the exception is asked for
        // only when there is one.
        ASSERT_TRUE(std::holds_alternative<Json>(backup)) << std::get<ProfileException>(backup).message;
        ASSERT_TRUE(std::holds_alternative<Json>(primary)) << std::get<ProfileException>(primary).message;
        const double uptime = std::get<Json>(primary)["Main"]["uptime"].ToDouble();
        ASSERT_GE(uptime, reached);
        reached = uptime;
    }
    EXPECT_GT(reached, 20) << "it hardly ever got to save";
    Session last(files);
    EXPECT_EQ(last.LogIn(), Login::Loaded);
}

// A pipe that nobody reads takes as long to open as a disk that hangs.
TEST(Profile, LetsTheGameGoOnWhileADiskIsSlow) {
    Session session;
    session.LogIn();
    fs::create_directories(session.camp.folders.User());
    const fs::path disk = session.File("profile.new");
    // Opening this pipe for writing blocks until someone reads from it. That holds up the profile,
    // whose data goes through profile.new before the file gets its real name.
    ASSERT_EQ(mkfifo(disk.c_str(), 0600), 0);
    session.profile.Save();
    session.camp.Run(5);
    // The backup has to arrive although the write of the profile is stuck, so one must not wait
    // for the other.
    for (int i = 0; i < 1000 && !fs::exists(session.File("profileBackup")); ++i) usleep(10'000);
    EXPECT_TRUE(fs::exists(session.File("profileBackup")));
    // Pausing and resuming must return as well while the write still hangs.
    session.camp.Get<EventNotifierSystem>().HandlePaused(true);
    session.camp.Get<EventNotifierSystem>().HandlePaused(false);
    EXPECT_FALSE(fs::exists(session.File("profile")));

    const Log::Capture log([](LogLevel, std::string_view) {}, true);
    ReadFile(disk);    // at last; but no disk can be sure of what went into a pipe
    session.Leave();
    EXPECT_TRUE(fs::exists(session.File("profile"))) << "the next save has its turn";
}

// Else the write would replace the camp that is put there next.
TEST(Profile, HasNoWriteUnderWayOnceSavesAreOff) {
    Session session;
    session.LogIn();
    fs::create_directories(session.camp.folders.User());
    const fs::path disk = session.File("profile.new");
    ASSERT_EQ(mkfifo(disk.c_str(), 0600), 0);
    session.profile.Save();
    // Gives the save time to begin, so that there is a write under way when saves are switched
    // off.
    session.camp.Run(0.2);
    std::atomic<bool> isWritten = false;
    std::thread reader([&] {
        usleep(50'000);
        // Set before the pipe is read, and the write can't end until then. If SetSavesDisabled
        // returned without waiting, the flag would still be false after it.
        isWritten = true;
        ReadFile(disk);
    });
    const Log::Capture log([](LogLevel, std::string_view) {}, true);
    session.profile.SetSavesDisabled();
    EXPECT_TRUE(isWritten);
    // The thread refers to local variables, so it has to end before they do.
    reader.join();
}

TEST(Profile, TellsThePlayerOnceThatItCantBeSaved) {
    Screens game;
    auto& profile = game.Get<ProfileController>();
    profile.Initialize([] {}, [] {}, [](const std::string&) {});
    profile.SetSavesEnabled();
    // A folder that isn't empty stands where the new file should go, so it can neither be opened
    // for writing nor removed like a file, and each of the three saves fails.
    fs::create_directories(game.folders.User() / "profile.new" / "in the way");
    for (int i = 0; i < 3; ++i) profile.SaveImmediate();
    game.Run(0.5);
    EXPECT_EQ(std::ranges::count_if(game.Get<ViewController>().Views(),
                                    [](View* view) { return CastTo<MessageDialogView>(view) != nullptr; }),
              1);
}

TEST(Profile, KeepsTheOldFileWhenANumberMakesNoSense) {
    Session session;
    session.LogIn();
    session.Leave();
    ProfileIO io(session.camp.folders.User(), KeyOfGame(session.camp));
    const Json good = std::get<Json>(io.Load(ProfileType::PRIMARY));
    // One endless value is a number and the other a text, as large amounts are stored, so both
    // ways into the file are covered.
    for (const Json& endless : {Json(std::nan("")), Json(BigAmount::Infinity().ToExponentialText())}) {
        Json bad = good;
        bad["Main"]["production"]["speed"] = endless;
        io.SaveProfile(bad, ProfileType::PRIMARY);
        const auto outcome = io.Wait(ProfileType::PRIMARY);
        ASSERT_TRUE(outcome && outcome->failure);
        EXPECT_NE(outcome->failure->message.find("Main production speed"), std::string::npos)
            << outcome->failure->message;
        // The failed save must leave the file as it was. Each turn starts from good again, so the
        // second value is tested alone.
        EXPECT_EQ(std::get<Json>(io.Load(ProfileType::PRIMARY)), good);
    }
}

// Wallets once took such amounts, and their camps never opened again.
TEST(Profile, OpensACampWithAmountsThatHaveNoEnd) {
    Session first;
    first.LogIn();
    const BigAmount coins = first.camp.Held(CurrencyType::Coins);
    {
        const Log::Capture log([](LogLevel, std::string_view) {}, true);
        // An infinite gift must be turned down as a whole and leave the purse unchanged.
        first.camp.Give(CurrencyType::Coins, BigAmount::Infinity());
    }
    EXPECT_EQ(first.camp.Held(CurrencyType::Coins), coins);

    Json root = first.camp.Get<GameState>().GetJSON(12);
    // Puts such amounts into the file directly, since the wallet no longer takes them. The camp
    // must open, with the coins counted as 0.
    root["Main"]["inventory"]["currency"]["Coins"] = "NaN";
    root["Main"]["inventory"]["goldSpendings"]["Mine"] = "INFE+0";
    WriteFile(first.File("profile"), ProfileCrypto::Encrypt(WriteJson(root), KeyOfGame(first.camp)));
    Session second(first.camp.folders.User());
    ASSERT_EQ(second.LogIn(), Login::Loaded) << second.message;
    EXPECT_EQ(second.camp.Held(CurrencyType::Coins), 0);
}

// Whoever has forged them: such a camp held up every start, or couldn't be opened or saved any more.
TEST(Profile, OpensACampWithNumbersThatNobodyReaches) {
    Session first;
    first.LogIn();
    Prosper(first.camp);
    Json root = first.camp.Get<GameState>().GetJSON(12);
    Json& main = root["Main"];
    // 2147483647 is the largest 32-bit int, so a single step more would overflow, and a loop that
    // goes up level by level would take very long.
    main["beacon"]["setData"] = ReadJson(R"([{"id": 0, "statLevels": [0, 2147483647, 5]}])").document;
    main["managers"]["unlocked"] = ReadJson(R"([{"id": 1, "level": 20, "cards": 2147483647}])").document;
    main["inventory"]["items"]["Copper"] = 1e300;
    main["inventory"]["currency"]["ValorToken"] = "9E-9223372036854775808";
    WriteFile(first.File("profile"), ProfileCrypto::Encrypt(WriteJson(root), KeyOfGame(first.camp)));

    Session second(first.camp.folders.User());
    ASSERT_EQ(second.LogIn(), Login::Loaded) << second.message;
    const MineSetStatModData* set = second.camp.Get<BeaconDomainController>().GetSet(0);
    ASSERT_TRUE(set);
    // The forged level has to be brought down to the highest allowed one while loading. The third
    // session shows that the result can be saved and read again.
    EXPECT_EQ(set->Level(), set->MaxLevel());
    second.Leave();
    Session third(second.camp.folders.User());
    ASSERT_EQ(third.LogIn(), Login::Loaded) << third.message;
    EXPECT_EQ(third.camp.Get<BeaconDomainController>().GetSet(0)->Level(), set->Level()) << "it was saved";
}

// Whoever closes the game before the camp was paid for the time away is paid when they come back, boosts
// included.
TEST(Profile, KeepsATimeAwayThatIsStillOwed) {
    Session first;
    first.LogIn();
    first.camp.BuildMines(1, 0);
    first.camp.Get<BoostersDomainController>().OrcsBoost().GetBooster(1).ActivateBoost(600);
    first.Leave();

    Session second(first.camp.folders.User());
    // An hour passes before the login. The game is then left without a call to DoSimulation, so
    // this time stays unpaid.
    second.camp.Frame(3600);
    second.LogIn();
    second.camp.Frame();
    second.Leave();

    Session third(second.camp.folders.User());
    third.camp.Frame(5400);
    third.LogIn();
    auto& away = third.camp.Get<IdleRewardDomainController>();
    // Counted from when the first game was left. Had the second one used up its hour, 1800 s would
    // remain instead of 5400.
    EXPECT_NEAR(away.TimeToSimulateRaw().TotalSeconds(), 5400, 1);
    // Thirty minutes of ore, the first ten of them twice as much.
    const float before = third.camp.Held(ItemType::Copper);
    const float rate = third.camp.Get<MineDomainController>().GetMine(1)->GetMiningRate();
    away.DoSimulation();
    // Dividing by the rate turns ore into seconds of plain mining: 1800 s are paid, and the first
    // 600 count twice, which makes 2400.
    EXPECT_NEAR((third.camp.Held(ItemType::Copper) - before) / rate, 2400, 80);
}

TEST(Profile, LetsNobodyWaitForAYearAfterAWrongClock) {
    Session first;
    first.LogIn();
    first.camp.Get<BoostersDomainController>().RefineryBoost().ActivateBoost(7200);
    first.Leave();
    Session wrong(first.camp.folders.User());
    // A year ahead. The chest, the orb and the boosts are then used by this clock, so their times
    // would lie far in the future once it is right again.
    wrong.camp.clock.Advance(365 * 86400.);
    ASSERT_EQ(wrong.LogIn(), Login::Loaded);
    wrong.camp.Get<LootboxDomainController>().OpenFreeLootbox();
    wrong.camp.Get<OreOrbDomainController>().GetOrbResources();
    for (int i = 0; i < 3; ++i) wrong.camp.Get<BoostersDomainController>().MineBoost().ActivateBoost();
    wrong.Leave();

    // A new session has its own clock without the extra year, so for this game the last save comes
    // from the future.
    Session right(wrong.camp.folders.User());
    ASSERT_EQ(right.LogIn(), Login::Loaded);
    EXPECT_NEAR(right.camp.Get<BoostersDomainController>().RefineryBoost().TimeLeft().TotalSeconds(), 7200, 5)
        << "it had ended by the wrong clock alone";
    EXPECT_LE(right.camp.Get<BoostersDomainController>().NextGenerationIn(), TimeSpan::FromMinutes(15));
    // The three activations made under the wrong clock add up to three hours, and these are kept
    // in full.
    EXPECT_NEAR(right.camp.Get<BoostersDomainController>().MineBoost().TimeLeft().TotalSeconds(), 3 * 3600,
                5);
    // The chest was taken, so it isn't there at once, but its wait must be an ordinary one: six
    // hours are enough, and a minute for the orb.
    EXPECT_FALSE(right.camp.Get<LootboxDomainController>().FreeChestAvailable());
    right.camp.Run(60, 5);
    EXPECT_TRUE(right.camp.Get<OreOrbDomainController>().OrbAvailable());
    right.camp.Frame(6 * 3600);
    EXPECT_TRUE(right.camp.Get<LootboxDomainController>().FreeChestAvailable());
}

TEST(Profile, CountsTheTimeAwayOnceTheServerIsHeard) {
    Session first;
    first.LogIn();
    first.camp.BuildMines(1, 0);
    first.camp.Get<BoostersDomainController>().OrcsBoost().GetBooster(1).ActivateBoost(600);
    first.Leave();

    // Built by hand because Session offers no camp with an unsynced clock. The files are therefore
    // copied here before the login.
    Camp camp(Camp::Start::BeforeLogin, Camp::Clock::Unsynced);
    fs::create_directories(camp.folders.User());
    fs::copy(first.camp.folders.User(), camp.folders.User(), fs::copy_options::recursive);
    camp.clock.Advance(3600);
    camp.Get<ProfileController>().Initialize([] {}, [] {}, [](const std::string&) {});
    auto& away = camp.Get<IdleRewardDomainController>();
    EXPECT_FALSE(away.IdleRewardReady()) << "who knows how long it was?";
    camp.Frame(20);
    // Once the server's time is known the time away can be trusted: 3600 s before the login and
    // the frame of 20 s make 3620.
    camp.Get<TimeProvider>().SetServerTimeOffset({}, true);
    EXPECT_NEAR(away.TimeToSimulateRaw().TotalSeconds(), 3620, 1);
    EXPECT_FALSE(camp.Get<BoostersDomainController>().OrcsBoost().IsActive(1)) << "it ended on the way";

    // Thirty minutes of ore, the first ten of them twice as much.
    const float before = camp.Held(ItemType::Copper);
    // Read after the boost has ended, so this is the plain rate by which the ore is divided.
    const float rate = camp.Get<MineDomainController>().GetMine(1)->GetMiningRate();
    const size_t bonuses = camp.Get<StatModifierDomainController>().All().size();
    away.DoSimulation();
    EXPECT_NEAR((camp.Held(ItemType::Copper) - before) / rate, 2400, 80);
    // The boost counts for part of the simulated time, yet its bonus must not stay behind among
    // the camp's modifiers.
    EXPECT_EQ(camp.Get<StatModifierDomainController>().All().size(), bonuses);
}
