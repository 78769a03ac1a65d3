/*
 * Plays at random until a span of real time has passed. Each round runs either a pinch or one or
 * two touches as routines of the scene, waits for them to end, and then pauses. A touch takes its
 * target from Choose, counts it by name, logs what it is about to do and only then presses. All
 * chance comes from the one generator m_dice, so a roll added, dropped or moved changes what
 * follows for a given seed.
 */
#include "engine/script/WildPlayer.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/gfx/Device.h"
#include "engine/input/Pointer.h"
#include "engine/input/Touches.h"
#include "engine/platform/Engine.h"
#include "engine/scene/FieldPath.h"
#include "engine/scene/Scene.h"
#include "engine/script/ScriptEyes.h"

#include <algorithm>

WildPlayer::WildPlayer(const ScriptEyes& eyes, uint64_t seed) : m_eyes(eyes), m_dice(seed) {}

Routine WildPlayer::Play(float seconds) {
    // The end is looked at only between rounds, so the last round and its pause of up to 4 seconds
    // can run past it.
    const double end = m_scene->Time().RealFrameNow() + seconds;
    while (m_scene->Time().RealFrameNow() < end) {
        if (Roll(12) == 0) {
            const RoutineHandle pinch = m_scene->Run([this] { return Pinch(); });
            co_await After(pinch);
        } else {
            const int fingers = Roll(6) == 0 ? 2 : 1;
            RoutineHandle touches[2];
            // Both routines are started before either is waited for; waiting inside this loop
            // would make the fingers take turns.
            for (int i = 0; i < fingers; ++i) touches[i] = m_scene->Run([this, i] { return Touch(i); });
            for (int i = 0; i < fingers; ++i) co_await After(touches[i]);
        }
        // Most of the time in a hurry, into whatever is just opening; at times slowly enough to see it open.
        co_await RealSeconds{Roll(5) == 0 ? Between(1, 4) : Between(0, 0.5f)};
    }
}

Vec2 WildPlayer::AnyPlace() {
    // Roll divides by its argument, so both sides of the window must be above 0. A width of 1080
    // gives 0 to 1079.
    const IVec2 window = m_engine->GetDevice().Size();
    return {static_cast<float>(Roll(window.x)), static_cast<float>(Roll(window.y))};
}

// What a finger reaches, the least touched first; at times just any place.
WildPlayer::Target WildPlayer::Choose() {
    // The place is the one remembered from then, not looked up again, even if the object has moved
    // or gone since.
    if (m_last && Roll(3) == 0) return *m_last;
    Target chosen{.place = AnyPlace(), .name = ""};
    if (Roll(10) == 0) return chosen;
    const IVec2 window = m_engine->GetDevice().Size();
    const Rect screen{0, 0, static_cast<float>(window.x), static_cast<float>(window.y)};
    std::vector<Target> targets;
    for (const Object* root : m_scene->Roots())
        for (const Component* component : root->AllBelow<Component>()) {
            const auto* handler = dynamic_cast<const PointerHandler*>(component);
            if (!handler || !handler->Handles(PointerKind::Click)) continue;
            const Object& object = component->GetObject();
            const std::optional<Vec2> middle = m_eyes.MiddleOf(object);
            if (!middle || !screen.Contains(*middle)) continue;
            const std::vector<PointerHit> hits = m_pointer->HitAll(*middle);
            // Counts only if a click at its middle would end at this very object: whatever is
            // covered there, or leaves the click to another handler, drops out.
            if (!hits.empty() && PointerEvents::FindHandler(hits[0].object, PointerKind::Click) == &object)
                targets.push_back({*middle, NameByFields(object), handler->AnswersHolding()});
        }
    if (targets.empty()) return chosen;
    // The order decides below: find_if and front take the first that fits, and min_element the
    // first of equals. Shuffled, targets touched equally often all get their turn.
    std::shuffle(targets.begin(), targets.end(), m_dice);
    const auto toHold = std::ranges::find_if(targets, &Target::canBeHeld);
    if (toHold != targets.end() && Roll(3) == 0) return *toHold;
    if (Roll(4) == 0) return targets.front();
    // A name not in the map counts as 0, so with counts of 2, none and none, one of the two
    // untouched targets wins.
    return *std::ranges::min_element(targets, {}, [this](const Target& target) {
        const auto known = m_touched.find(target.name);
        return known == m_touched.end() ? 0 : known->second;
    });
}

void WildPlayer::Tell(std::string_view deed, const Target& target, std::string_view rest) const {
    // Places count upwards from the lower edge, but scripts count downwards from the upper one: in
    // a window 1920 high, a y of 220 is told as 1700.
    const float height = static_cast<float>(m_engine->GetDevice().Size().y);
    LogInfo(this, "{} {:.0f} {:.0f}{} {}", deed, target.place.x, height - target.place.y, rest, target.name);
}

Routine WildPlayer::Touch(int finger) {
    const Target target = Choose();
    m_last = target;
    // Counted before the first wait, so that another finger that chooses during this touch already
    // sees it.
    ++m_touched[target.name];
    // What can be held is held in 2 of 5 cases, dragged in 2 and tapped twice in 1, as a roll of 4
    // is below 6. Anything else is held in 2 of 10, dragged in 2, tapped twice in 2 and once in 4.
    const int mood = target.canBeHeld ? Roll(5) : Roll(10);
    if (mood < 2) {
        const float seconds = Between(0.2f, 2.5f);
        Tell("hold", target, fmt::format(" {:.1f}", seconds));
        m_touches->Press(finger, target.place);
        co_await RealSeconds{seconds};
        m_touches->Release(finger, target.place);
    } else if (mood < 4) {
        const Vec2 to = AnyPlace();
        Tell("drag", target, fmt::format(" {:.0f} {:.0f}", to.x - target.place.x, target.place.y - to.y));
        const RoutineHandle way = m_scene->Run(
            [this, finger, from = target.place, to] { return Move(finger, from, to, Between(0.1f, 0.6f)); });
        co_await After(way);
    } else {
        const int taps = mood < 6 ? 2 : 1;
        for (int i = 0; i < taps; ++i) {
            if (i > 0) co_await RealSeconds{Between(0.05f, 0.4f)};
            Tell("tap", target);
            m_touches->Press(finger, target.place);
            m_touches->Release(finger, target.place);
            co_await NextFrame{};
        }
    }
    co_await NextFrame{};    // now it has been lifted
}

// The arguments are taken by value and so live in the coroutine's own frame, independent of the
// lambda that started it.
Routine WildPlayer::Move(int finger, Vec2 from, Vec2 to, float seconds) {
    m_touches->Press(finger, from);
    const double begin = m_scene->Time().RealFrameNow();
    for (float share = 0; share < 1;) {
        co_await NextFrame{};
        // Goes by time, not by frames: 0.25 seconds into a move of 0.5 the finger is halfway. The
        // cap at 1 makes the last move end exactly at the goal, however late the frame.
        share = std::min(1.f, static_cast<float>(m_scene->Time().RealFrameNow() - begin) / seconds);
        m_touches->Move(finger, from + (to - from) * share);
    }
    co_await NextFrame{};
    m_touches->Release(finger, to);
    co_await NextFrame{};
}

Routine WildPlayer::Pinch() {
    const Target middle{.place = AnyPlace(), .name = ""};
    // These are the vectors from one finger to the other at the start and at the end. Each finger
    // takes half, with opposite signs: (200, 0) puts them 100 pixels to the right and left of the
    // middle.
    const Vec2 before = AnyPlace() - middle.place, after = AnyPlace() - middle.place;
    const float seconds = Between(0.1f, 0.6f);
    Tell("pinch", middle);
    RoutineHandle ways[2];
    for (const int finger : {0, 1})
        ways[finger] =
            m_scene->Run([this, finger, seconds, side = finger == 0 ? 0.5f : -0.5f, middle, before, after] {
                return Move(finger, middle.place + before * side, middle.place + after * side, seconds);
            });
    for (const RoutineHandle& way : ways) co_await After(way);
}
