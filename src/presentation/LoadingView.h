#pragma once

#include "presentation/TransitionView.h"

// The start screen: it says that the camp is being built, and then that it can be entered. Comes once a run.
class LoadingView : public TransitionView {
public:
    int DefaultDepth() const override { return 250; }
    void Initialize() override;
    void Close(Done onOpened) override;    // once the player has tapped

private:
    void OnStartPressed();

    BaseButton* m_startButton = nullptr;
    Done m_onClose;

    HAS_FIELDS(LoadingView);
};
