#include "screens/ScreenServices.h"

#include "engine/base/Services.h"

void AddScreenServices(Services&) {}
