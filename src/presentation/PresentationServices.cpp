#include "presentation/PresentationServices.h"

#include "engine/base/Services.h"
#include "engine/scene/SceneService.h"
#include "presentation/ActivityController.h"
#include "presentation/ActivityTransitionController.h"
#include "presentation/ControllerController.h"
#include "presentation/EntityController.h"
#include "presentation/ScreenLocker.h"
#include "presentation/ViewProvider.h"

void AddPresentationServices(Services& services) {
    AddSceneService<ActivityController>(services, "ActivityController");
    services.Add<ActivityTransitionController>();
    services.Add<ControllerController>();
    services.Add<EntityControllerFactory>();
    services.Add<ScreenLocker>();
    services.Add<ViewProvider>();
}
