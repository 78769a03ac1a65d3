/*
 * Presses the buttons of a view one after another and compares their looks before and during the
 * press. Looks are a flat list of numbers taken from the button and everything below it, so equal
 * lists mean that nothing moved. Panes and buttons without a picture are left out before anything
 * is pressed.
 */
#include "workbench/CheckPresses.h"

#include "engine/scene/FieldPath.h"
#include "engine/script/Eyesores.h"
#include "engine/ui/ButtonFace.h"
#include "engine/ui/Label.h"
#include "engine/ui/Rectangle.h"
#include "presentation/widgets/BaseButton.h"

#include <fmt/core.h>

#include <algorithm>

namespace {
// All that a press may change.
void AddLooks(const Object& object, std::vector<float>& looks) {
    const ButtonFace* face = object.Get<ButtonFace>();
    // Three numbers for every object, with 0 where there is no face, so two lists of the same tree
    // match place by place.
    looks.insert(looks.end(), {object.IsSwitchedOn() ? 1.0f : 0.0f, object.LocalScale().x,
                               face ? static_cast<float>(face->Shown()) : 0.0f});
    for (const Object* child : object.Children()) AddLooks(*child, looks);
}

std::vector<float> LooksOf(const Object& object) {
    std::vector<float> looks;
    AddLooks(object, looks);
    return looks;
}

// Who taps beside a popup sees it go: that is answer enough.
bool IsPane(const Object& object) {
    const Rectangle* place = object.Get<Rectangle>();
    // The topmost rectangle above the button stands for the screen; a button at least as wide is a
    // pane.
    const Rectangle* screen = place;
    while (screen && screen->Above()) screen = screen->Above();
    return place && place != screen && place->Size().x >= screen->Size().x;
}

// What a player takes for the button: a clear one lies over the picture beside it. Bare words aren't pressed.
bool IsPicture(const Object& button) {
    const auto isPicture = [](Graphic* graphic) { return !CastTo<Label>(graphic); };
    // With no graphic of its own the button is judged by its parent, which the caller must have
    // made sure of.
    const Object& seen = button.GetBelow<Graphic>(true) ? button : *button.Parent();
    return std::ranges::any_of(seen.AllBelow<Graphic>(true), isPicture);
}
}    // namespace

std::vector<std::string> FindMuteButtons(const Object& view) {
    std::vector<std::string> mute;
    for (BaseButton* button : view.AllBelow<BaseButton>(true)) {
        const Object& object = button->GetObject();
        if (!object.Parent() || IsPane(object) || !IsPicture(object)) continue;
        // Comes before the first look, so that a change made by switching it on isn't taken for an
        // answer to the press.
        button->SetInteractable(true);
        const std::vector<float> before = LooksOf(object);
        PointerEvent event;
        button->OnPointer(PointerKind::Down, event);
        if (LooksOf(object) == before)
            mute.push_back(fmt::format("{}{} shows nothing when it is pressed: make it a scaleButton",
                                       PlaceInFile(object), NameByFields(object)));
        // Released only after the comparison, or the looks would be those of a button at rest.
        button->OnPointer(PointerKind::Up, event);
    }
    return mute;
}
