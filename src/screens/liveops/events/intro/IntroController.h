#pragma once

#include "presentation/ViewOwner.h"
#include "screens/liveops/events/intro/IntroView.h"

class WelcomeBackController;

// Waits at the gate until the player starts, tells what happened meanwhile, and leads into the camp.
class IntroController : public ScreenOwner<IntroView> {
public:
    void Initialize(const EntranceData& data);
    EntranceData GetActivityEntranceData() const override { return m_entranceData; }

private:
    void ShowData(IntroView& view) override;
    void Hide(IntroView& view) override { view.DeactivateReleaseAndEvict(); }
    void HandleStartPressed();

    Injected<WelcomeBackController> m_welcomeBackController;
    EntranceData m_entranceData;

    HAS_FIELDS(IntroController);
};
