#pragma once

#include "presentation/ScreenActivity.h"
#include "presentation/View.h"
#include "presentation/ViewOwner.h"

class CameraRig;
class WelcomeBackController;

// The name of the game and one button, before the gate of the camp.
class IntroView : public View {
public:
    Event<> OnStartPressed;

    void LoadRequiredAssets(Done onLoaded) override;

protected:
    void WireWidgets() override;

private:
    BaseButton* m_startButton = nullptr;
    ObjRef<CameraRig> m_cameraRig;    // of the scene behind

    HAS_FIELDS(IntroView);
};

// Waits at the gate until the player starts, tells what happened meanwhile, and leads into the camp.
class IntroController : public ScreenOwner<IntroView> {
public:
    void Initialize(const EntranceData& data);
    EntranceData GetActivityEntranceData() const override { return m_entranceData; }

private:
    void ShowData(IntroView& view) override;
    void Hide(IntroView& view) override { view.ReleaseAndEvict(); }    // at once: the camp is there
    void HandleStartPressed();

    Injected<WelcomeBackController> m_welcomeBackController;
    EntranceData m_entranceData;

    HAS_FIELDS(IntroController);
};

// The gate of the camp. Nothing leads here: it stands ready as a way into the game.
class IntroActivity : public ScreenActivity<IntroController> {
    HAS_FIELDS(IntroActivity);
};
