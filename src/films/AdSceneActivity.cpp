/*
 * Shows a loaded scene as an activity of its own and restores the game's speed when it ends. Open
 * packs the scene's name and the way to play it into transition data, and OnActivityEnter unpacks
 * them and starts loading. Begin runs once the scene is there; if loading fails, the player is
 * taken home.
 */
#include "films/AdSceneActivity.h"

#include "engine/base/Clock.h"
#include "engine/gfx/Camera.h"
#include "films/AdCinematicBase.h"
#include "presentation/ActivityTransitionController.h"
#include "presentation/ViewTransitionController.h"
#include "scene/pipeline/effects/AdLook.h"

FIELDS(AdSceneActivity, Activity)

void AdSceneActivity::Open(Services& game, std::string scene, AdPlay play) {
    auto data = std::make_shared<TransitionData>();
    data->scene = std::move(scene);
    data->play = play;
    game.Get<ViewTransitionController>().EnterActivity<AdSceneActivity>(std::move(data));
}

bool AdSceneActivity::OnActivityEnter(EntranceData data, Callback onEntered) {
    const auto wish = std::dynamic_pointer_cast<const TransitionData>(data);
    if (!wish) return false;
    // Saved before loading, because a script in the scene may change the scale as soon as it
    // starts.
    m_timescale = m_time->Scale();
    Activity::OnActivityEnter(data, std::move(onEntered));
    m_resourceLoader.GetResource(
        wish->scene, [this, wish](ResourceHandle& handle) { Begin(*handle.SceneObject(), wish->play); },
        false, [this](const ResourceError&) { m_activityTransitionController->NavigateHome(); });
    return true;
}

void AdSceneActivity::Begin(Object& scene, AdPlay play) {
    // Scripts are switched before the scene becomes active, so that one played by hand doesn't
    // start its video.
    for (const AdCinematicBase* script : scene.AllBelow<AdCinematicBase>(true))
        script->GetObject().SetActive(play == AdPlay::Video);
    scene.SetActive(true);
    Camera* eye = scene.GetBelow<Camera>();
    if (eye && !scene.GetBelow<AdLook>()) eye->GetObject().Add<AdLook>();    // a scene may have set its own
    m_viewTransitionController->HideAllTransitions();
}

void AdSceneActivity::OnActivityExit(Callback onExited) {
    m_time->SetScale(m_timescale);    // a script has changed it for good
    m_resourceLoader.Reset(true);
    Activity::OnActivityExit(std::move(onExited));
}
