/*
 * Checks four parts of the platform: files and folders, HTTP requests, the pacing of frames, and
 * the order of calls within a frame. What is hard to meet by chance is provoked: a writing process
 * is killed, a small server holds back its answers, and the pacer and the engine get their times
 * from the test. The engine tests let the steps of a frame append words to a string and compare it
 * as a whole, so a step that is missing, doubled or misplaced shows.
 */
#include "ProjectFolder.h"
#include "TinyServer.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/platform/Engine.h"
#include "engine/platform/Files.h"
#include "engine/platform/Folders.h"
#include "engine/platform/FramePacer.h"
#include "engine/platform/Http.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Tween.h"

#include <SDL.h>
#include <gtest/gtest.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <fstream>
#include <future>
#include <thread>

namespace fs = std::filesystem;

namespace {
class FilesTest : public testing::Test {
protected:
    FilesTest() : folder(fs::path(testing::TempDir()) / ("files-" + std::to_string(getpid()))) {
        fs::create_directories(folder);
    }
    ~FilesTest() override { fs::remove_all(folder); }
    fs::path folder;
};
}    // namespace

TEST_F(FilesTest, AFileIsWholeWheneverItsWriterIsKilled) {
    const fs::path file = folder / "new" / "profile";
    // Makes the file before the first round, so that a writer killed early leaves at least this
    // one to read. The folder named new doesn't exist yet; Write has to make it.
    ASSERT_TRUE(Files::Write(file, std::string(300'000, 'a')));
    for (int round = 0; round < 10; ++round) {
        const pid_t writer = fork();
        // The child stays in this loop until it is killed and so never gets back into the test
        // framework. Each file is one letter repeated, which makes a mixture of two writes
        // visible.
        if (writer == 0)
            for (char letter = 'a';; letter = letter == 'z' ? 'a' : static_cast<char>(letter + 1))
                Files::Write(file, std::string(300'000, letter));
        std::this_thread::sleep_for(std::chrono::milliseconds(3 + 4 * round));
        kill(writer, SIGKILL);
        // Waits until the writer is really gone; kill only sends the signal.
        waitpid(writer, nullptr, 0);
        const std::string content = Files::Read(file).value_or("");
        // A file that can't be read counts as empty. It has no first letter, so '?' is used, and
        // the comparison fails by its length.
        ASSERT_EQ(content, std::string(300'000, content.empty() ? '?' : content[0])) << "round " << round;
    }
}

TEST_F(FilesTest, ARefusedWriteLeavesTheOldFileAndSaysSo) {
    std::string errors;
    const Log::Capture capture([&](LogLevel, std::string_view line) { errors += line; }, true);
    // A folder with something in it sits where the file should go, so a file can't take its place.
    fs::create_directories(folder / "profile" / "is a folder");
    EXPECT_FALSE(Files::Write(folder / "profile", "x"));
    EXPECT_NE(errors.find("profile"), std::string::npos);
    EXPECT_EQ(std::distance(fs::directory_iterator(folder), {}), 1);    // nothing is left beside it
    EXPECT_FALSE(Files::Read(folder / "none"));
}

TEST_F(FilesTest, GameAndPlayerFilesHaveTheirFolders) {
    EXPECT_EQ(Folders::FindGame("copperfang"), ProjectFolder());
    EXPECT_EQ(Folders::FindUser("camp", folder).settings, folder);
    setenv("XDG_DATA_HOME", folder.c_str(), 1);
    // A relative path is ignored here, so the settings are expected in .config below the home
    // folder.
    setenv("XDG_CONFIG_HOME", "relative", 1);
    EXPECT_EQ(Folders::FindUser("camp").data, folder / "camp");
    EXPECT_EQ(Folders::FindUser("camp").settings, fs::path(getenv("HOME")) / ".config/camp");
    // The environment belongs to the whole process; later tests would inherit these.
    unsetenv("XDG_DATA_HOME");
    unsetenv("XDG_CONFIG_HOME");
}

namespace {
// Answers each request with what its path asks for.
std::optional<std::string> AnswerByPath(const std::string& request) {
    if (request.find("/silence") != request.npos) return std::nullopt;
    if (request.find("/moved") != request.npos) return "HTTP/1.1 302 Found\r\nLocation: /\r\n\r\n";
    std::string answer = "HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\n";
    if (request.find("/none") != request.npos) answer = "HTTP/1.1 404 None\r\nContent-Length: 5\r\n\r\n";
    // HEAD gets the header alone, with the length of a body that doesn't follow.
    return request.starts_with("GET") ? answer + "hello" : answer;
}
}    // namespace

TEST(Http, AnswersOnTheMainThreadAndNeverWaits) {
    std::promise<void> frameIsOver;    // the server says nothing before that: who waits for it waits in vain
    TinyServer server([&, isOver = frameIsOver.get_future().share()](const std::string& request) {
        isOver.wait();
        return AnswerByPath(request);
    });
    Http http;
    const struct {
        std::string address;
        HttpMethod method;
        size_t maxBytes;
        std::string expected;
    } kCases[] = {
        {server.Address() + "/", HttpMethod::Get, 100, "200 hello"},
        {server.Address() + "/", HttpMethod::Head, 100, "200 "},
        {server.Address() + "/moved", HttpMethod::Get, 100, "200 hello"},
        {server.Address() + "/none", HttpMethod::Get, 100, "404 hello"},
        {server.Address() + "/", HttpMethod::Get, 4, "error"},
        {server.Address() + "/silence", HttpMethod::Get, 100, "error"},
        {"file:///etc/hostname", HttpMethod::Get, 100, "error"},
    };
    // A plain number is enough since the answers come on the main thread, which each of them
    // checks.
    size_t answers = 0;
    const auto main = std::this_thread::get_id();
    for (const auto& row : kCases)
        http.Send({.address = row.address,
                   .method = row.method,
                   .timeoutSeconds = row.address.ends_with("/silence") ? 0.2 : 30,
                   .maxBytes = row.maxBytes},
                  [&, row](const HttpAnswer& answer) {
                      ++answers;
                      EXPECT_EQ(std::this_thread::get_id(), main);
                      std::string told = "error";
                      if (answer.error.empty()) told = std::to_string(answer.status) + " " + answer.body;
                      EXPECT_EQ(told, row.expected) << row.address << " " << answer.error;
                  });
    bool heard = false;
    {
        Subscriptions owner;
        // The owner goes at the end of this block and takes the request with it, so the handler
        // isn't called even once the server answers.
        owner.Hold(http.Send({.address = server.Address()}, [&](const HttpAnswer&) { heard = true; }));
    }
    http.Deliver();
    // Fewer than all, rather than none: what fails without the server, such as the file address,
    // may already have been delivered.
    EXPECT_LT(answers, std::size(kCases));
    frameIsOver.set_value();
    // At most 3000 rounds of 10 ms, about 30 seconds, so that a missing answer fails the test
    // instead of hanging it.
    for (int frame = 0; frame < 3000 && answers < std::size(kCases); ++frame) {
        http.Deliver();
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    }
    EXPECT_EQ(answers, std::size(kCases));
    EXPECT_FALSE(heard);
}

TEST(FramePacer, MeetsItsRateWhateverAFrameTakes) {
    using std::chrono::milliseconds;
    FramePacer pacer;
    pacer.SetRate(100);
    const auto begin = FramePacer::Clock::now() + milliseconds(100);
    auto now = pacer.NextFrame(begin);
    EXPECT_EQ(now, begin) << "a long pause isn't made up for";
    for (int frame = 1; frame <= 30; ++frame) {
        // Every third frame takes 14 ms, longer than the 10 ms it has. Frame 3 starts 20 ms after
        // the beginning and is ready at 34, but is still due at 30; frame 4 is ready at 36 and due
        // at 40. Lateness is not passed on.
        const auto ready = now + milliseconds(frame % 3 == 0 ? 14 : 2);
        const auto due = pacer.NextFrame(ready);
        EXPECT_EQ(due - begin, milliseconds(10) * frame);
        now = std::max(due, ready);
    }
    pacer.SetRate(1000);
    EXPECT_LE(pacer.NextFrame(now) - now, milliseconds(1)) << "a new rate counts at once";
}

namespace {
class Diarist : public Component {
public:
    std::string* diary = nullptr;

protected:
    void Update() override { *diary += "update "; }
    void LateUpdate() override { *diary += "late "; }
    HAS_FIELDS(Diarist);
};
FIELDS(Diarist, Component)
}    // namespace

TEST(Engine, CallsEverythingInTheOrderOfAFrame) {
    ManualTimeSource clock(0);
    Services services;
    Engine engine(services, {.display = EngineOptions::Display::None, .clock = &clock});
    std::string diary;
    Subscriptions listening;
    const std::pair<Event<>*, const char*> kSteps[] = {
        {&engine.onUpdate, "onUpdate "},   {&engine.onRoutines, "onRoutines "},
        {&engine.onAnimate, "onAnimate "}, {&engine.onLateUpdate, "onLateUpdate "},
        {&engine.onLayout, "onLayout "},   {&engine.onRender, "onRender "},
        {&engine.onOverlay, "onOverlay "}, {&engine.onFrameEnd, "onFrameEnd "}};
    for (const auto& [event, name] : kSteps)
        listening.Listen(*event, [&diary, name = name] { diary += name; });
    Scene& scene = services.Get<Scene>();
    Object& camp = scene.Make("camp");
    camp.Add<Diarist>().diary = &diary;
    scene.Run([&diary]() -> Routine {
        co_await NextFrame{};
        diary += "routine ";
        co_await FrameEnd{};
        diary += "end ";
    });
    services.Get<Tweens>().To(&camp, 0, 1, 0, [&](float) { diary += "tween "; });
    engine.Frame();
    // onLayout comes twice, before the render and again before the overlay. The component's own
    // update follows onUpdate, and both waits of the routine end within this one frame, the first
    // after onRoutines and the second after onFrameEnd.
    EXPECT_EQ(diary,
              "onUpdate update onRoutines routine tween onAnimate onLateUpdate late onLayout onRender "
              "onLayout onOverlay "
              "onFrameEnd end ");
    engine.SetTargetFps(60);
    const double before = services.Get<FrameTime>().Now();
    engine.Simulate(2);
    EXPECT_NEAR(services.Get<FrameTime>().Now() - before, 2, 1e-5);
}

namespace {
std::string FramesOfAHiddenAndAShownWindow() {
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    ManualTimeSource clock(0);
    Services services;
    Engine engine(services, {.size = IVec2(180, 320), .clock = &clock});
    if (!engine.IsReady()) return "no window";
    std::string diary;
    Subscriptions listening;
    listening.Listen(engine.onUpdate, [&] { diary += "update "; });
    listening.Listen(engine.onRender, [&] { diary += "render "; });
    listening.Listen(engine.onOverlay, [&] { diary += "overlay "; });
    for (const Uint8 change : {SDL_WINDOWEVENT_MINIMIZED, SDL_WINDOWEVENT_RESTORED}) {
        SDL_Event event{};
        event.type = SDL_WINDOWEVENT;
        event.window.event = change;
        SDL_PushEvent(&event);
        // A colon marks the start of each frame: after minimizing only the update is heard, after
        // restoring the render and the overlay too.
        diary += ": ";
        engine.Frame();
    }
    return diary;
}
}    // namespace

// In a process of its own: drivers leave things behind.
TEST(Engine, DrawsNothingForAHiddenWindow) {
    const auto play = [] {
        const std::string diary = FramesOfAHiddenAndAShownWindow();
        // The string reaches the parent through stderr, which EXPECT_EXIT matches against its
        // pattern. If there was no window, the text says so and the match fails.
        std::fprintf(stderr, "%s\n", diary.c_str());
        _exit(0);
    };
    EXPECT_EXIT(play(), testing::ExitedWithCode(0), ": update : update render overlay ");
}
