#pragma once

#include "core/TextFormat.h"
#include "engine/base/Services.h"
#include "presentation/ViewProvider.h"
#include "screens/home/hint/HintView.h"

#include <optional>
#include <string>
#include <vector>

class CoroutineController;
class RenderWorld;

// Says right where something was tapped why it can't be had yet. One hint at a time.
class HintController {
public:
    // Over a thing of the interface, or of the map with a collider.
    void Show(const Object& thing, std::string textKey, std::vector<TextArgument> arguments,
              std::string picture);

private:
    std::optional<Vec2> UpperEdgeOf(const Object& thing) const;

    Injected<CoroutineController> m_coroutineController;
    Injected<RenderWorld> m_world;
    Injected<ViewProvider> m_viewProvider;
    ViewPtr<HintView> m_view;
    int m_request = 0;    // only the last one still counts
};
