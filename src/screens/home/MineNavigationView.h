#pragma once

#include "presentation/View.h"

// The arrows above a mine's panel: to the next mine, and to the one before.
class MineNavigationView : public View {
public:
    int DefaultDepth() const override { return 250; }

    Event<> onPrevButtonClicked;
    Event<> onNextButtonClicked;

protected:
    void WireWidgets() override;

private:
    BaseButton* m_prevButton = nullptr;
    BaseButton* m_nextButton = nullptr;

    HAS_FIELDS(MineNavigationView);
};
