#pragma once

#include "presentation/View.h"

class CameraRig;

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
