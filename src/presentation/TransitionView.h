#pragma once

#include "presentation/View.h"

// Covers the screen while another one takes its place.
class TransitionView : public View {
public:
    int DefaultDepth() const override { return 500; }
    virtual void Initialize() {}              // before each show
    virtual void Close(Done onOpened) = 0;    // the new screen is ready

private:
    HAS_FIELDS(TransitionView);
};

// A short darkness.
class TransitionFadeView : public TransitionView {
public:
    void Close(Done onOpened) override;

private:
    HAS_FIELDS(TransitionFadeView);
};
