#include "startup/Composition.h"

#include "core/CoreServices.h"
#include "data/DataServices.h"
#include "economy/EconomyServices.h"
#include "liveops/LiveopsServices.h"
#include "presentation/PresentationServices.h"
#include "progression/ProgressionServices.h"
#include "scene/MapServices.h"
#include "screens/ScreenServices.h"
#include "services/OutsideServices.h"
#include "startup/Display.h"
#include "startup/StartupServices.h"

void ComposeGame(Services& services) {
    AddDisplayServices(services);
    AddCoreServices(services);
    AddDataServices(services);
    AddEconomyServices(services);
    AddProgressionServices(services);
    AddLiveopsServices(services);
    AddOutsideServices(services);
    AddPresentationServices(services);
    AddMapServices(services);
    AddScreenServices(services);
    AddStartupServices(services);
}
