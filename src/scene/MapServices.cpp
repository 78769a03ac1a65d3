#include "scene/MapServices.h"

#include "engine/base/Services.h"

void AddMapServices(Services&) {}
