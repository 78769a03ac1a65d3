#include "screens/home/HomeView.h"

FIELDS(HomeView, HudView)
