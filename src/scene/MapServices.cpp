#include "scene/MapServices.h"

#include "engine/base/Services.h"
#include "scene/map/MapRenderData.h"

void AddMapServices(Services& services) {
    services.Add<MapRenderData::Factory>();
}
