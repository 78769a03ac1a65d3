#pragma once

#include "presentation/View.h"

// The tribe on its way from the old camp to the next slope.
class ResetView : public View {
    HAS_FIELDS(ResetView);
};
