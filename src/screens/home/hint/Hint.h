#pragma once

#include "core/TextFormat.h"
#include "engine/base/Services.h"
#include "presentation/View.h"
#include "presentation/ViewProvider.h"

#include <string>
#include <vector>

class AudioSystem;
class CoroutineController;
class Image;
class Rectangle;
class RenderWorld;
class UIAnimation;
class UILocalizedText;

// A bubble over a thing that was tapped, wherever the map takes that. It lets taps through, also while it
// comes and goes.
class HintView : public View {
public:
    int DefaultDepth() const override { return 260; }
    bool CanGainFocus() const override { return false; }

    void SetData(const Object& thing, const std::string& textKey, std::vector<TextArgument> arguments,
                 const std::string& picture);
    UIAnimation& Motion() const { return *m_motion; }

private:
    void LateUpdate() override;
    void FollowThing();

    Rectangle* m_anchor = nullptr;
    Rectangle* m_plate = nullptr;
    UIAnimation* m_motion = nullptr;    // not the view's own, which locks the screen
    Image* m_icon = nullptr;
    UILocalizedText* m_message = nullptr;

    Injected<RenderWorld> m_world;
    ObjRef<const Object> m_thing;
    Vec2 m_foot{0};    // over it, in pixels of the window

    HAS_FIELDS(HintView);
};

// Says right where something was tapped why it can't be had yet, with two knocks. One hint at a time.
class HintController {
public:
    // Over a thing of the interface, or of the map with a collider.
    void Show(const Object& thing, std::string textKey, std::vector<TextArgument> arguments,
              std::string picture);
    void Hide();    // at once: what it is about goes

private:
    Injected<AudioSystem> m_audioSystem;
    Injected<CoroutineController> m_coroutineController;
    Injected<ViewProvider> m_viewProvider;
    ViewPtr<HintView> m_view;
    int m_request = 0;    // only the last one still counts
};
