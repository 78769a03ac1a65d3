#include "startup/Display.h"

#include "core/GameFolders.h"
#include "engine/base/AssetFolder.h"
#include "engine/base/Services.h"
#include "engine/gfx/SceneEngine.h"
#include "engine/scene/NodeFile.h"
#include "engine/scene/SceneFiles.h"
#include "engine/ui/Interface.h"
#include "engine/ui/ViewLanguage.h"

void AddDisplayServices(Services& services) {
    services.AddMaker<AssetFolder>([](Services& own) {
        return std::make_unique<AssetFolder>(own.Get<GameFolders>().Game() / "assets");
    });
    services.Add<NodeFiles>();
    SceneEngine::AddServices(services);
    Interface::AddServices(services);
}

void InitializeDisplay(Services& services) {
    AddSceneLanguage(services.Get<NodeFiles>());
    AddViewLanguage(services);
    services.Get<Interface>().Initialize();
    services.Get<SceneEngine>().Initialize();
}
