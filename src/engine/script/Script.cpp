/*
 * Plays a text of commands line by line, as a user would: it presses, waits, looks and compares.
 * The constructor splits the text, Start checks the lines and begins Play, and Play runs each line
 * as a routine of its own and waits for its end. A failure goes through Fail, which quits the
 * engine with 1; a play that gets through quits with 0. Beside it, Hear turns logged errors into
 * failures of the current line, and LookAround warns of eyesores. Routines hold references into
 * m_lines, so it must not change once the play has begun.
 */
#include "engine/script/Script.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/ParseNumber.h"
#include "engine/gfx/Device.h"
#include "engine/gfx/Picture.h"
#include "engine/input/Pointer.h"
#include "engine/input/RightButton.h"
#include "engine/input/Touches.h"
#include "engine/platform/Engine.h"
#include "engine/scene/FieldPath.h"
#include "engine/scene/Scene.h"
#include "engine/script/Eyesores.h"
#include "engine/script/ScriptEyes.h"
#include "engine/script/ScriptSteps.h"
#include "engine/script/WildPlayer.h"
#include "engine/ui/ScrollView.h"

#include <algorithm>
#include <charconv>
#include <sstream>
#include <utility>

namespace {
bool IsPartOf(const Object& object, const Object& whole) {
    return &object == &whole || object.IsBelow(whole);
}
}    // namespace

// The count of words is only a lower bound, checked in Start; what depends on the kind of target
// is left to the step. "drag 100 200 50" has its four words, but Drag then finds one number left
// for the way, and fails.
struct Script::Command {
    std::string_view name;
    size_t words;    // at least, itself included
    Routine (Script::*play)(const Line& line);
    bool isTouch = false;    // scrolls to what it names
};

const Script::Command Script::kCommands[] = {
    {"wait", 2, &Script::Wait},
    {"wait-for", 2, &Script::WaitFor},
    {"tap", 2, &Script::Tap, true},
    {"right-tap", 2, &Script::RightTap, true},
    {"hold", 2, &Script::Hold, true},
    {"drag", 4, &Script::Drag, true},
    {"pinch", 4, &Script::Pinch, true},
    {"wheel", 3, &Script::Wheel, true},
    {"resize", 3, &Script::Resize},
    {"expect", 2, &Script::Expect},
    {"expect-none", 2, &Script::ExpectNone},
    {"expect-seen", 2, &Script::ExpectSeen},
    {"expect-text", 2, &Script::ExpectText},
    {"shot", 2, &Script::Shot},
    {"wild", 2, &Script::Wild},
};

Script::Script(Services& services, const ScriptEyes& eyes, std::string name, std::string_view text,
               ScriptSteps* gameSteps, uint64_t seed)
    : m_services(services),
      m_eyes(eyes),
      m_gameSteps(gameSteps),
      m_engine(services),
      m_scene(services),
      m_touches(services),
      m_pointer(services),
      m_rightButton(services),
      m_name(std::move(name)),
      m_seed(seed) {
    std::istringstream lines{std::string(text)};
    int number = 0;
    for (std::string whole; std::getline(lines, whole);) {
        ++number;
        std::string_view rest = whole;
        Line line{.number = number, .words = {}, .text = {}};
        while (!rest.empty()) {
            const size_t end = std::min(rest.find(' '), rest.size());
            if (end > 0) line.words.emplace_back(rest.substr(0, end));
            rest.remove_prefix(std::min(end + 1, rest.size()));
            // What stands behind the second word, inner spaces included. "expect-text StorageView
            // Two  words" gives the text "Two  words", while words holds "Two" and "words" apart.
            if (line.words.size() == 2 && line.text.empty()) line.text = rest;
        }
        if (!line.words.empty() && !line.words[0].starts_with('#')) m_lines.push_back(std::move(line));
    }
}

// Cuts the text at lines such as "restart 5". The number goes to the part that follows; without a
// valid number the line stays in its part as a command. There is at least one part, even for an
// empty text.
std::vector<Script::Part> Script::PartsOf(std::string_view text) {
    constexpr std::string_view kRestart = "restart ";
    std::vector<Part> parts(1);
    std::istringstream lines{std::string(text)};
    int number = 0;
    for (std::string line; std::getline(lines, line); ++number) {
        const std::optional<float> seconds =
            line.starts_with(kRestart) ? ParseNumber<float>(std::string_view(line).substr(kRestart.size()))
                                       : std::nullopt;
        if (seconds)
            parts.push_back({std::string(static_cast<size_t>(number) + 1, '\n'), *seconds});
        else
            parts.back().text += line + '\n';
    }
    return parts;
}

void Script::Start() {
    for (const Line& line : m_lines)    // a slip in the last line shouldn't cost the whole play
        if (const Command* command = CommandOf(line); !command)
            return Fail(line, "no such command");
        else if (line.words.size() < command->words)
            return Fail(line, "something is missing");
    m_subscriptions.Listen(m_engine->onFrameEnd, [this] { LookAround(); });
    m_hearing.emplace([this](LogLevel level, std::string_view said) { Hear(level, said); });
    m_play = m_scene->Run([this] { return Play(); });
}

// Built-in names go before those of the game. Start refuses a play in which this gives null for a
// line, which is why Play uses the result unchecked.
const Script::Command* Script::CommandOf(const Line& line) const {
    static const Command kGameStep = {"", 1, &Script::GameStep};
    const auto isNamed = [&](const Command& command) { return command.name == line.words[0]; };
    const auto found = std::find_if(std::begin(kCommands), std::end(kCommands), isNamed);
    if (found != std::end(kCommands)) return found;
    return m_gameSteps && m_gameSteps->Knows(line.words[0]) ? &kGameStep : nullptr;
}

Routine Script::Play() {
    for (size_t i = 0; i < m_lines.size() && !m_hasFailed; ++i) {
        m_step = &m_lines[i];
        const Command* command = CommandOf(m_lines[i]);
        if (command->isTouch) {
            const RoutineHandle scrolling = m_scene->Run([this, i] { return ScrollTo(m_lines[i]); });
            co_await After(scrolling);
        }
        const RoutineHandle step =
            m_scene->Run([this, i, command] { return (this->*command->play)(m_lines[i]); });
        co_await After(step);
        m_looksAt = &m_lines[i];
    }
    if (!m_hasFailed) m_engine->Quit(0);
}

void Script::Fail(const Line& line, std::string_view why) {
    // Set before logging: the error below comes back through Hear, which would otherwise call Fail
    // again.
    m_hasFailed = true;
    std::string step;
    for (const std::string& word : line.words) step += (step.empty() ? "" : " ") + word;
    LogError(this, "{}:{}: {}: {}", m_name, line.number, step, why);
    m_engine->Quit(1);
}

// Warnings pass, among them those of LookAround, so an eyesore doesn't fail a play. Before the
// first step there is no line to blame, and errors are ignored.
void Script::Hear(LogLevel level, std::string_view said) {
    if (level == LogLevel::Error && m_step && !m_hasFailed)
        Fail(*m_step, fmt::format("the log says \"{}\"", said));
}

// At what a step left behind, once it has been laid out and drawn.
void Script::LookAround() {
    const Line* line = std::exchange(m_looksAt, nullptr);
    if (!line) return;
    // The set spans the whole play: a text that stays on for many steps is reported once, under
    // the step after which it was first seen.
    for (const Object* root : m_scene->Roots())
        for (const std::string& eyesore : FindEyesores(*root))
            if (m_eyesores.insert(eyesore).second)
                LogWarning(this, "{}:{}: {}", m_name, line->number, eyesore);
}

// "StorageView", "StorageView.m_sellButton", "StorageItemTileView[2].m_icon"
Object* Script::Find(std::string_view name) const {
    // "StorageItemTileView[2].m_icon" gives the class name, skip 2 and the field path "m_icon":
    // the third component of that class, or of one derived from it, in the order of the walk.
    // Without an index the first one counts. Whether the object is switched on isn't looked at
    // here; callers ask IsActive themselves.
    const size_t dot = name.find('.');
    std::string_view className = name.substr(0, dot);
    int skip = 0;
    if (const size_t bracket = className.find('['); bracket != className.npos) {
        std::from_chars(className.data() + bracket + 1, className.data() + className.size(), skip);
        className = className.substr(0, bracket);
    }
    const ClassInfo* wanted = ClassInfo::Find(className);
    if (!wanted) return nullptr;
    for (const Object* root : m_scene->Roots())
        for (Component* component : root->AllBelow<Component>())
            if (component->GetClass().IsA(*wanted) && skip-- == 0)
                return dot == name.npos ? &component->GetObject()
                                        : m_eyes.FindBelow(*component, name.substr(dot + 1));
    return nullptr;
}

// Scripts count y downwards from the top, as in a picture, the engine upwards: in a window 720
// high, y 100 becomes 620.
Vec2 Script::FromPicture(float x, float y) const {
    return {x, static_cast<float>(m_engine->GetDevice().Size().y) - y};
}

// Brings a named target into view before it is touched. It never fails the line: a place in
// numbers needs no scrolling, and an object that is missing or off is left to TakeAim.
Routine Script::ScrollTo(const Line& line) {
    const Object* object = ParseNumber<float>(line.words[1]) ? nullptr : Find(line.words[1]);
    const Rectangle* target = object && object->IsActive() ? object->Get<Rectangle>() : nullptr;
    if (!target) co_return;
    constexpr float kSeconds = 0.2f;
    bool isHidden = false;
    // Lists may be nested, so the way up goes on after the first; one that already shows the
    // target's centre stays put.
    for (const Object* above = object->Parent(); above; above = above->Parent()) {
        ScrollView* list = above->Get<ScrollView>();
        if (!list || above->Get<Rectangle>()->Contains(target->WorldCenter())) continue;
        list->GlideTo(*target, kSeconds);
        isHidden = true;
    }
    if (isHidden) co_await RealSeconds{kSeconds + 0.1f};
}

// Turns the words behind the command into a place and the numbers left over. "drag 100 200 50 0"
// aims at 100, 200 and leaves 50, 0; "drag StorageView 50 0" aims at the middle of the object and
// leaves the same. When it returns nothing, Fail has been called already and the caller just ends.
std::optional<Script::Aim> Script::TakeAim(const Line& line) {
    Aim aim;
    std::vector<float>& numbers = aim.numbers;
    const bool isNamed = !ParseNumber<float>(line.words[1]);
    for (size_t i = isNamed ? 2 : 1; i < line.words.size(); ++i) {
        const std::optional<float> number = ParseNumber<float>(line.words[i]);
        if (!number) return Fail(line, line.words[i] + " is no number"), std::nullopt;
        numbers.push_back(*number);
    }
    if (!isNamed) {
        if (numbers.size() < 2) return Fail(line, "a place has two numbers"), std::nullopt;
        aim.place = FromPicture(numbers[0], numbers[1]);
        numbers.erase(numbers.begin(), numbers.begin() + 2);
        return aim;
    }
    Object* object = Find(line.words[1]);
    if (!object) return Fail(line, "there is no such thing"), std::nullopt;
    if (!object->IsActive()) return Fail(line, "it is off"), std::nullopt;
    const std::optional<Vec2> middle = m_eyes.MiddleOf(*object);
    const IVec2 window = m_engine->GetDevice().Size();
    if (!middle || !Rect{0, 0, static_cast<float>(window.x), static_cast<float>(window.y)}.Contains(*middle))
        return Fail(line, "it lies outside the window"), std::nullopt;
    // What a finger would reach there must be a part of it, or pass the tap on to the same handler.
    const std::vector<PointerHit> hits = m_pointer->HitAll(*middle);
    if (hits.empty()) return Fail(line, "nothing there can be touched"), std::nullopt;
    Object* front = hits.front().object;
    const Object* handler = PointerEvents::FindHandler(front, PointerKind::Click);
    // An icon in a button may lie under the button's label. The label is no part of the icon, but
    // its click handler is the button, which holds the icon, so the tap does the same. A foreign
    // object in front meets neither condition.
    if (!IsPartOf(*front, *object) && (!handler || !IsPartOf(*object, *handler)))
        return Fail(line, NameByFields(*front) + " covers it"), std::nullopt;
    aim.place = *middle;
    return aim;
}

Routine Script::Wait(const Line& line) {
    const std::optional<float> seconds = ParseNumber<float>(line.words[1]);
    // Fail doesn't end the routine; value_or lets it go on with a wait of 0.
    if (!seconds) Fail(line, "seconds are a number");
    co_await RealSeconds{seconds.value_or(0)};
}

Routine Script::WaitFor(const Line& line) {
    // Real time, so a slowed game doesn't stretch the ten seconds. The loop begins with nothing
    // found, so at least one frame passes before the first look.
    const double end = m_scene->Time().RealFrameNow() + 10;
    for (const Object* found = nullptr; !found || !found->IsActive(); found = Find(line.words[1])) {
        if (m_scene->Time().RealFrameNow() > end) co_return Fail(line, "it never came");
        co_await NextFrame{};
    }
}

Routine Script::Tap(const Line& line) {
    const std::optional<Aim> aim = TakeAim(line);
    if (!aim) co_return;
    m_touches->Press(0, aim->place);
    m_touches->Release(0, aim->place);
    co_await NextFrame{};
    co_await NextFrame{};    // now it has been lifted, and the click heard
}

Routine Script::RightTap(const Line& line) {
    const std::optional<Aim> aim = TakeAim(line);
    if (!aim) co_return;
    m_rightButton->Press(aim->place);
    m_rightButton->Release(aim->place);
    co_await NextFrame{};
    co_await NextFrame{};    // now it has been heard, and seen
}

Routine Script::Hold(const Line& line) {
    const std::optional<Aim> aim = TakeAim(line);
    if (!aim) co_return;
    m_touches->Press(0, aim->place);
    co_await RealSeconds{aim->numbers.empty() ? 0.7f : aim->numbers[0]};
    m_touches->Release(0, aim->place);
    co_await NextFrame{};
}

Routine Script::Drag(const Line& line) {
    const std::optional<Aim> aim = TakeAim(line);
    if (!aim) co_return;
    if (aim->numbers.size() < 2) co_return Fail(line, "a way has two numbers");
    const Vec2 way(aim->numbers[0], -aim->numbers[1]);
    const float seconds = aim->numbers.size() > 2 ? aim->numbers[2] : 0.3f;
    m_touches->Press(0, aim->place);
    const double begin = m_scene->Time().RealFrameNow();
    // Follows the clock rather than counting frames. For a way of 100 in 0.5 s the finger is 50
    // along after 0.25 s; with 0 seconds the first frame brings it all the way.
    for (float share = 0; share < 1;) {
        co_await NextFrame{};
        const auto passed = static_cast<float>(m_scene->Time().RealFrameNow() - begin);
        share = seconds > 0 ? std::min(1.f, passed / seconds) : 1;
        m_touches->Move(0, aim->place + way * share);
    }
    co_await NextFrame{};
    m_touches->Release(0, aim->place + way);
    co_await NextFrame{};
}

Routine Script::Pinch(const Line& line) {
    const std::optional<Aim> aim = TakeAim(line);
    if (!aim) co_return;
    if (aim->numbers.size() < 2) co_return Fail(line, "two distances are missing");
    const float from = aim->numbers[0], to = aim->numbers[1];
    const float seconds = aim->numbers.size() > 2 ? aim->numbers[2] : 0.3f;
    // The fingers lie left and right of the aim, half the distance each: from 200 to 100 they go
    // from 100 to 50 on either side.
    const auto fingerAt = [&](int finger, float distance) {
        return aim->place + Vec2(finger == 0 ? -distance / 2 : distance / 2, 0);
    };
    for (const int finger : {0, 1}) m_touches->Press(finger, fingerAt(finger, from));
    const double begin = m_scene->Time().RealFrameNow();
    for (float share = 0; share < 1;) {
        co_await NextFrame{};
        const auto passed = static_cast<float>(m_scene->Time().RealFrameNow() - begin);
        share = seconds > 0 ? std::min(1.f, passed / seconds) : 1;
        for (const int finger : {0, 1}) m_touches->Move(finger, fingerAt(finger, from + (to - from) * share));
    }
    co_await NextFrame{};
    for (const int finger : {0, 1}) m_touches->Release(finger, fingerAt(finger, to));
    co_await NextFrame{};
}

Routine Script::Resize(const Line& line) {
    const std::optional<float> width = ParseNumber<float>(line.words[1]),
                               height = ParseNumber<float>(line.words[2]);
    if (!width || !height || *width < 1 || *height < 1) co_return Fail(line, "a size is two numbers above 0");
    m_engine->Resize(IVec2(*width, *height));
    co_await NextFrame{};
    co_await NextFrame{};    // now it has been laid out
}

Routine Script::Wheel(const Line& line) {
    const std::optional<Aim> aim = TakeAim(line);
    if (!aim) co_return;
    if (aim->numbers.empty()) co_return Fail(line, "notches are a number");
    // The wheel is turned without naming a place, so the mouse is put there first.
    m_touches->MoveMouse(aim->place);
    m_touches->TurnWheel(aim->numbers[0]);
    co_await NextFrame{};
}

Routine Script::Expect(const Line& line) {
    const Object* found = Find(line.words[1]);
    if (!found || !found->IsActive()) Fail(line, found ? "it is off" : "there is no such thing");
    co_return;
}

// Passes for what is switched off as well as for what Find doesn't know.
Routine Script::ExpectNone(const Line& line) {
    const Object* found = Find(line.words[1]);
    if (found && found->IsActive()) Fail(line, "it is there");
    co_return;
}

// TakeAim is called for its failures alone: a named object must be on, its middle inside the
// window and not covered. Unlike for a tap, nothing is scrolled to it first.
Routine Script::ExpectSeen(const Line& line) {
    TakeAim(line);
    co_return;
}

Routine Script::ExpectText(const Line& line) {
    Object* found = Find(line.words[1]);
    if (!found || !found->IsActive()) co_return Fail(line, found ? "it is off" : "there is no such thing");
    const std::optional<std::string> text = m_eyes.TextOf(*found);
    // Compares the whole text. An object without text differs even from an empty one.
    if (text != line.text) Fail(line, text ? "it says \"" + *text + "\"" : "it has no text");
}

Routine Script::Shot(const Line& line) {
    co_await FrameEnd{};
    const Picture picture = m_engine->GetDevice().ReadBack();
    if (picture.IsEmpty()) co_return Fail(line, "nothing is drawn in this mode");
    // A file name may hold spaces: its first word and the rest are joined again.
    const std::string file = line.text.empty() ? line.words[1] : line.words[1] + " " + line.text;
    if (!WritePicture(picture, file)) Fail(line, "the file can't be written");
}

Routine Script::Wild(const Line& line) {
    const std::optional<float> seconds = ParseNumber<float>(line.words[1]);
    const std::optional<uint64_t> seed = line.text.empty() ? m_seed : ParseNumber<uint64_t>(line.text);
    if (!seconds || !seed) co_return Fail(line, "seconds and a seed are numbers");
    // The player belongs to this routine, which must therefore wait for the play that uses it.
    const auto player = m_services.Make<WildPlayer>(m_eyes, *seed);
    const RoutineHandle play = m_scene->Run([&player, seconds] { return player->Play(*seconds); });
    co_await After(play);
}

Routine Script::GameStep(const Line& line) {
    // Take answers with an empty string when all went well, otherwise with the reason. CommandOf
    // picks this step only if m_gameSteps is there.
    if (const std::string why = m_gameSteps->Take(line.words); !why.empty()) Fail(line, why);
    co_await NextFrame{};
}
