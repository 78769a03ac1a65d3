#include "core/CoroutineController.h"
#include "core/SimulationController.h"
#include "engine/input/Touches.h"
#include "engine/scene/FieldPath.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Rectangle.h"
#include "liveops/tutorial/TutorialDomainController.h"
#include "liveops/tutorial/TutorialWay.h"
#include "presentation/LoadingView.h"
#include "presentation/MessageDialogView.h"
#include "presentation/PopupView.h"
#include "presentation/ScreenLocker.h"
#include "presentation/ScreenTutorialLocker.h"
#include "presentation/ViewController.h"
#include "presentation/widgets/BaseButton.h"
#include "screens/developer/DeveloperCommand.h"

// A player who knows nothing of the game, for scripts: they tap only what the guidance shows, or the one
// button of a popup.

namespace {
Object* FindHole(Services& game) {
    for (const Object* root : game.Get<Scene>().Roots())
        if (auto* locker = root->GetBelow<ScreenTutorialLocker>(true))
            return FindByFields(*locker, "m_centerArea");
    return nullptr;
}

// None if there is a choice. Where there is only a way out, they take it.
const BaseButton* FindOnlyButton(Services& game) {
    View* view = game.Get<ViewController>().GetFocusView();
    if (!CastTo<PopupView>(view) && !CastTo<MessageDialogView>(view) && !CastTo<LoadingView>(view))
        return nullptr;
    const Object* around = view->GetChildObjectByName("m_scrimButton");
    const Object* back = view->GetChildObjectByName("m_backButton");
    const BaseButton* only = nullptr;
    for (const BaseButton* button : view->GetObject().AllBelow<BaseButton>()) {
        const Object* object = &button->GetObject();
        if (!object->IsActive() || !button->interactable || object == around || object == back) continue;
        if (std::exchange(only, button)) return nullptr;
    }
    return only || !back ? only : back->Get<BaseButton>();
}

void Tap(Services& game, const Rectangle& place) {
    game.Get<Touches>().Press(0, place.WorldCenter());
    game.Get<Touches>().Release(0, place.WorldCenter());
}

void LookAndTap(Services& game) {
    auto& locker = game.Get<ScreenLocker>();
    if (locker.IsScreenLocked()) return;
    if (locker.IsTutorialLocked()) return Tap(game, *FindHole(game)->Get<Rectangle>());
    if (const BaseButton* button = FindOnlyButton(game))
        return Tap(game, *button->GetObject().Get<Rectangle>());
    // Nobody asks for anything: they watch the camp work.
    constexpr float kSeconds = 10;
    if (!game.Get<TutorialWay>().Next()) game.Get<SimulationController>().FastForward(kSeconds, kSeconds);
}

std::string DescribeWay(const std::optional<ActionLink>& way) {
    if (!way) return "waits";
    std::string text = "leads to";
    if (way->mapObjectId)
        text += fmt::format(" {} {}", EnumName(way->mapObjectId->type), way->mapObjectId->id);
    for (const std::string& element : way->viewElementName) text += " " + element;
    return text;
}

const DeveloperCommand kCommands[] = {
    {"follow-guide", "from now on taps whatever the guidance points at, or the only button of a popup",
     [](Services& game) {
         constexpr float kEvery = 0.7f;    // seconds
         game.Get<CoroutineController>().StartRepeating([&game] { LookAndTap(game); }, kEvery);
     }},
    {"no-guide", "never darkens the screen, however long nobody taps, until the game ends",
     [](Services& game) { game.Get<TutorialDomainController>().ForceShutdown(); }},
    {"expect-step", "fails unless the tutorial has come so far",
     [](Services& game, int step) {
         const int index = game.Get<TutorialDomainController>().CurrentStepIndex();
         return index >= step ? std::string()
                              : fmt::format("it is at step {}, and {}", index,
                                            DescribeWay(game.Get<TutorialWay>().Next()));
     }},
};
}    // namespace
