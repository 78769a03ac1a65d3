/*
 * Defines developer commands that play or inspect the tutorial from a script. follow-guide starts
 * a repeating Follower, whose Look takes one decision a turn: wait while the screen is locked, tap
 * what the locker points at, tap a popup's only button, and otherwise linger, go back or let the
 * simulation run. The other commands act once: they show a hint, shut the tutorial down or compare
 * its step.
 */
#include "core/CoroutineController.h"
#include "core/SimulationController.h"
#include "engine/base/Log.h"
#include "engine/input/Touches.h"
#include "engine/scene/FieldPath.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Rectangle.h"
#include "liveops/tutorial/TutorialDomainController.h"
#include "liveops/tutorial/TutorialWay.h"
#include "presentation/ControllerController.h"
#include "presentation/LoadingView.h"
#include "presentation/MessageDialogView.h"
#include "presentation/PopupView.h"
#include "presentation/ScreenLocker.h"
#include "presentation/ScreenTutorialLocker.h"
#include "presentation/ViewController.h"
#include "presentation/widgets/BaseButton.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/home/HomeController.h"
#include "screens/liveops/tutorial/ActionLinkExecutionController.h"

// A player who knows nothing of the game, for scripts: they tap only what the guidance shows, or the one
// button of a popup.

namespace {
// Takes the first locker found below a scene root. Look asks only while ScreenLocker is pointing,
// and counts on getting an object.
Object* FindHole(Services& game) {
    for (const Object* root : game.Get<Scene>().Roots())
        if (auto* locker = root->GetBelow<ScreenTutorialLocker>(true))
            return FindByFields(*locker, "m_centerArea");
    return nullptr;
}

// None if there is a choice. Where there is only a way out, they take it.
const BaseButton* FindOnlyButton(Services& game) {
    View* view = game.Get<ViewController>().GetFocusView();
    // Only these three kinds count; on another screen Look goes on to ask TutorialWay.
    if (!CastTo<PopupView>(view) && !CastTo<MessageDialogView>(view) && !CastTo<LoadingView>(view))
        return nullptr;
    const Object* around = view->GetChildObjectByName("m_scrimButton");
    const Object* back = view->GetChildObjectByName("m_backButton");
    const BaseButton* only = nullptr;
    for (const BaseButton* button : view->GetObject().AllBelow<BaseButton>()) {
        const Object* object = &button->GetObject();
        if (!object->IsActive() || !button->interactable || object == around || object == back) continue;
        // exchange returns the candidate found before. With buttons A and B, A gets null back and
        // is kept; B gets A back, which means a choice, so the answer is null.
        if (std::exchange(only, button)) return nullptr;
    }
    // The loop skipped the back button, so it is the answer only if no other was left; the scrim
    // never is.
    return only || !back ? only : back->Get<BaseButton>();
}

const BaseButton* FindWayBack(Services& game) {
    View* view = game.Get<ViewController>().GetFocusView();
    Object* back = view ? view->GetChildObjectByName("m_backButton") : nullptr;
    return back && back->IsActive() ? back->Get<BaseButton>() : nullptr;
}

// Keeps its counters from turn to turn. Look has to be called once every pace seconds, because it
// adds pace to its clocks without measuring the time.
class Follower {
public:
    Follower(Services& game, float pace, int taps) : m_game(game), m_pace(pace), m_taps(taps) {}

    void Look() {
        m_minutes += m_pace / 60;
        const int step = m_game.Get<TutorialDomainController>().CurrentStepIndex();
        // Logs only when the index changes. m_step begins at 0, so starting out at step 0 gives no
        // line.
        if (step != std::exchange(m_step, step))
            Log::Write(LogLevel::Info, "follow-guide",
                       fmt::format("step {} after {:.1f} minutes", step, m_minutes));
        auto& locker = m_game.Get<ScreenLocker>();
        if (locker.IsScreenLocked()) return;
        // Cleared up front, so a tap or an idle turn breaks the row; only the branch with nothing
        // to tap puts the sum back. At a pace of 0.7 the 86th such turn reaches about 60.2 and
        // looks for the way back.
        const float lost = std::exchange(m_lost, 0.0f);
        if (locker.IsPointing()) return Tap(*FindHole(m_game));
        if (const BaseButton* button = FindOnlyButton(m_game)) return Tap(button->GetObject());
        constexpr float kPatience = 60, kSeconds = 10;
        if (m_game.Get<TutorialWay>().Next()) {
            // Where nothing is shown they look around for a while, and go back.
            m_lost = lost + m_pace;
            const BaseButton* back = m_lost < kPatience ? nullptr : FindWayBack(m_game);
            if (back) Tap(back->GetObject());
            return;
        }
        // Nobody asks for anything: they watch the camp work.
        m_game.Get<SimulationController>().FastForwardUnclamped(kSeconds);
        // Simulated time counts as well: 10 seconds add a sixth of a minute to the turn's own
        // pace.
        m_minutes += kSeconds / 60;
    }

private:
    // Needs a Rectangle on the thing. All presses and releases fall within this one call, at its
    // centre, as touch 0.
    void Tap(const Object& thing) const {
        const Vec2 place = thing.Get<Rectangle>()->WorldCenter();
        for (int i = 0; i < m_taps; ++i) {
            m_game.Get<Touches>().Press(0, place);
            m_game.Get<Touches>().Release(0, place);
        }
    }

    Services& m_game;
    float m_pace;    // seconds from one tap to the next
    int m_taps;      // at once: 2 is a double tap
    float m_minutes = 0;
    float m_lost = 0;    // seconds without anything to tap
    int m_step = 0;
};

// Words for the message of expect-step: the map object's type and id first, then the elements in
// the order of the link.
std::string DescribeWay(const std::optional<ActionLink>& way) {
    if (!way) return "waits";
    std::string text = "leads to";
    if (way->mapObjectId)
        text += fmt::format(" {} {}", EnumName(way->mapObjectId->type), way->mapObjectId->id);
    for (const std::string& element : way->viewElementName) text += " " + element;
    return text;
}

const DeveloperCommand kCommands[] = {
    {"follow-guide",
     "every so many seconds from now on, taps whatever the guidance points at, or the only button of a "
     "popup, or goes back where there is neither; so many times at once",
     [](Services& game, std::optional<int> seconds, std::optional<int> taps) {
         const float pace = seconds ? static_cast<float>(*seconds) : 0.7f;
         // Copies of the callback share one Follower through the pointer, so its counters carry
         // on.
         game.Get<CoroutineController>().StartRepeating(
             [follower = std::make_shared<Follower>(game, pace, taps.value_or(1))] { follower->Look(); },
             pace);
     }},
    {"hint", "points at the next thing to do, as for somebody who hasn't touched anything for a while",
     [](Services& game) -> std::string {
         auto* home = game.Get<ControllerController>().GetController<HomeController>();
         std::optional<ActionLink> way = game.Get<TutorialWay>().Next();
         if (!home || !way) return "there is nothing to do";
         game.Get<ActionLinkExecutionController>().Hint(home->Context(), std::move(*way));
         return "";
     }},
    {"no-guide", "never darkens the screen, however long nobody taps, until the game ends",
     [](Services& game) { game.Get<TutorialDomainController>().ForceShutdown(); }},
    {"expect-step", "fails unless the tutorial has come so far",
     [](Services& game, int step) {
         // A later step passes too: at step 5 a wanted 3 is fine, while 6 gives the message.
         const int index = game.Get<TutorialDomainController>().CurrentStepIndex();
         return index >= step ? std::string()
                              : fmt::format("it is at step {}, and {}", index,
                                            DescribeWay(game.Get<TutorialWay>().Next()));
     }},
};
}    // namespace
