/*
 * Loads the scene behind the start screen and turns the button into an event for the controller.
 */
#include "screens/liveops/events/intro/IntroView.h"

#include "presentation/resources/ResourceCollection.h"
#include "presentation/widgets/BaseButton.h"
#include "scene/camera/CameraRig.h"

FIELDS(IntroView, View, required(m_startButton))

void IntroView::LoadRequiredAssets(Done onLoaded) {
    // Without its scene the screen comes all the same.
    m_resourceLoader.GetResources(
        {"env.startScene"},
        [this, onLoaded = std::move(onLoaded)](ResourceCollection& loaded) {
            const ResourceHandlePtr scene = loaded.GetFirst("env.startScene");
            // Either the handle or its scene may be missing. The rig then stays empty, and a press
            // still plays the click and raises the event, without a camera move.
            if (scene && scene->SceneObject()) m_cameraRig = scene->SceneObject()->GetBelow<CameraRig>();
            onLoaded();
        },
        true, false);
}

void IntroView::WireWidgets() {
    View::WireWidgets();
    ReSetButtonCallback(m_startButton, [this] {
        m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
        if (m_cameraRig) m_cameraRig->MoveFromOffset({0, 0, -10}, 3, Ease::OutQuart, true);
        OnStartPressed.Raise();
    });
}
