#pragma once

#include "engine/base/Enum.h"
#include "presentation/Activity.h"
#include "presentation/resources/ResourceLoader.h"

#include <string>

class ActivityTransitionController;
class FrameTime;
class Object;
class ViewTransitionController;

ENUM(AdPlay, Video, ByHand)

// A scene for advertisements in place of the camp. No way of the game leads here: developers open it, and all
// that it has loaded goes with it. A scene's file says "off" of its script, which only a video switches on.
//
//     const DeveloperCommand kOpenShredder("open Shredder", "a machine eats ore",
//     AdSceneActivity::Opener("env.shredder"));
class AdSceneActivity : public Activity {
public:
    struct TransitionData : IActivityTransitionData {
        std::string scene;    // "env.shredder"
        AdPlay play = AdPlay::Video;
    };
    static void Open(Services& game, std::string scene, AdPlay play);
    static auto Opener(std::string scene) {
        return [scene = std::move(scene)](Services& game, std::optional<AdPlay> play) {
            Open(game, scene, play.value_or(AdPlay::Video));
        };
    }

    bool RestoreOnNavigationBack() const override { return false; }
    bool OnActivityEnter(EntranceData data, Callback onEntered) override;
    void OnActivityExit(Callback onExited) override;

private:
    void Begin(Object& scene, AdPlay play);

    Injected<ActivityTransitionController> m_activityTransitionController;
    Injected<FrameTime> m_time;
    Injected<ViewTransitionController> m_viewTransitionController;
    ResourceLoader m_resourceLoader;
    float m_timescale = 1;    // of the game before

    HAS_FIELDS(AdSceneActivity);
};
