/*
 * Registers two render data factories, and a maker through which whoever asks for RenderPipeline
 * gets a VantorRenderPipeline.
 */
#include "scene/MapServices.h"

#include "engine/base/Services.h"
#include "scene/map/MapRenderData.h"
#include "scene/map/PointBurst.h"
#include "scene/pipeline/VantorRenderPipeline.h"

void AddMapServices(Services& services) {
    services.Add<MapRenderData::Factory>();
    services.Add<PointBurstRenderData::Factory>();
    services.AddMaker<RenderPipeline>([](Services&) { return std::make_unique<VantorRenderPipeline>(); });
}
