#pragma once

#include "core/MapObjectID.h"
#include "engine/base/Services.h"

#include <memory>

class AudioSystem;
class ViewTransitionController;
struct HomeContext;
struct Manager20RenderData;

// Leads from the panels of the home screen to the chiefs at work there.
class ManagerDoor {
public:
    // A tap on this tile, if there is one, opens the chief's own screen. The way back leads to the panel of
    // that building.
    void Open(const std::shared_ptr<Manager20RenderData>& chief, const HomeContext& home,
              MapObjectID building) const;

private:
    Injected<AudioSystem> m_audioSystem;
    Injected<ViewTransitionController> m_viewTransitionController;
};
