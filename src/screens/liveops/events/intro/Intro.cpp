/*
 * Shows the start screen before the camp and leads the player in. The view loads the scene behind
 * it and raises an event when the button is pressed. The controller then hides the view, lets the
 * welcome back screen have its turn, and enters the home activity from its callback.
 */
#include "screens/liveops/events/intro/Intro.h"

#include "presentation/ViewTransitionController.h"
#include "presentation/resources/ResourceCollection.h"
#include "presentation/widgets/BaseButton.h"
#include "scene/camera/CameraRig.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/economy/welcomeBack/WelcomeBackController.h"
#include "screens/home/HomeActivity.h"

FIELDS(IntroView, View, required(m_startButton))
FIELDS(IntroController, EntityController)
FIELDS(IntroActivity, Activity)

void IntroView::LoadRequiredAssets(Done onLoaded) {
    // Without its scene the screen comes all the same.
    m_resourceLoader.GetResources(
        {"env.startScene"},
        [this, onLoaded = std::move(onLoaded)](ResourceCollection& loaded) {
            const ResourceHandlePtr scene = loaded.GetFirst("env.startScene");
            // The rig is kept as a reference that is tested on the press: without a scene it stays
            // empty, and just the camera move is left out.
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
        // Raised last, as the listener hides this view.
        OnStartPressed.Raise();
    });
}

void IntroController::Initialize(const EntranceData& data) {
    m_entranceData = data;
    Open();
}

void IntroController::ShowData(IntroView& view) {
    m_subscriptions.Listen(view.OnStartPressed, [this] { HandleStartPressed(); });
}

void IntroController::HandleStartPressed() {
    m_view->SetViewActive(false);    // its scene stays until the camp is there
    // WhileHere ties the way into the camp to this controller still being there.
    m_welcomeBackController->EnableController(WhileHere([this] {
        m_viewTransitionController->EnterActivity<HomeActivity>(nullptr, TransitionType::NoTransition);
    }));
}

static const DeveloperCommand kOpenIntro("open Intro", "the gate of the camp", OpenScreen<IntroActivity>);
