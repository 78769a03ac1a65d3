/*
 * Fills the service container with makers, small functions that build a service from the container
 * they are given. They cover services that need a choice or an argument: the implementation behind
 * an interface, a folder, the kind of sound output, the names of the widgets.
 */
#include "startup/Composition.h"

#include "core/EventNotifierSystem.h"
#include "core/GameFolders.h"
#include "engine/audio/Mixer.h"
#include "engine/base/AssetFolder.h"
#include "engine/platform/Engine.h"
#include "engine/scene/SceneService.h"
#include "engine/ui/ViewLanguage.h"
#include "presentation/ActivityController.h"
#include "scene/pipeline/VantorRenderPipeline.h"
#include "services/ads/LocalAdProvider.h"

void ComposeGame(Services& services) {
    AddSceneService<ActivityController>(services, "ActivityController");
    AddSceneService<EventNotifierSystem>(services, "EventNotifierSystem");
    services.AddMaker<AdProvider>([](Services& own) { return own.Make<LocalAdProvider>(); });
    services.AddMaker<AssetFolder>([](Services& own) {
        return std::make_unique<AssetFolder>(own.Get<GameFolders>().Game() / "assets");
    });
    // Whoever can't be seen isn't heard either.
    services.AddMaker<Mixer>([](Services& own) {
        // Asked inside the maker, so the Engine has to be among the services when the Mixer is
        // made, not yet when ComposeGame runs.
        const bool isAudible = own.Get<Engine>().HasWindow();
        return std::make_unique<Mixer>(own, isAudible ? Mixer::Output::Device : Mixer::Output::Silent);
    });
    services.AddMaker<RenderPipeline>([](Services&) { return std::make_unique<VantorRenderPipeline>(); });
    // View files get the game's own widgets.
    services.AddMaker<ViewWords>([](Services&) {
        auto words = std::make_unique<ViewWords>();
        words->text = "UILocalizedText";
        words->button = "BaseButton";
        words->scaleButton = "ScaleButton";
        // A pressed button shrinks to nine tenths in the first two directions and keeps its third.
        words->spring["m_pressedScale"] = Json::Array({0.9, 0.9, 1});
        words->spring["m_duration"] = 0.4;
        words->spring["m_vibrato"] = 2;    // half swings
        words->spring["m_amplitude"] = 0.5;
        words->toggle = "BaseToggle";
        words->besideScroll = "ScrollFpsBooster";
        return words;
    });
}
