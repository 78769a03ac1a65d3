#include "startup/Composition.h"

#include "core/CoreServices.h"
#include "data/DataServices.h"
#include "economy/EconomyServices.h"
#include "engine/base/Clock.h"
#include "engine/base/Services.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Tween.h"
#include "liveops/LiveopsServices.h"
#include "presentation/PresentationServices.h"
#include "progression/ProgressionServices.h"
#include "scene/MapServices.h"
#include "screens/ScreenServices.h"
#include "services/OutsideServices.h"

void ComposeGame(Services& services) {
    services.Add<FrameTime>();
    services.Add<Scene>();
    services.Add<Tweens>();
    AddCoreServices(services);
    AddDataServices(services);
    AddEconomyServices(services);
    AddProgressionServices(services);
    AddLiveopsServices(services);
    AddOutsideServices(services);
    AddPresentationServices(services);
    AddMapServices(services);
    AddScreenServices(services);
}
