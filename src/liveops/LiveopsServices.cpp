#include "liveops/LiveopsServices.h"

#include "engine/base/Services.h"

void AddLiveopsServices(Services&) {}
