#pragma once

#include "presentation/HudView.h"

// What always stands before the map: the currencies at the top.
class HomeView : public HudView {
    HAS_FIELDS(HomeView);
};
