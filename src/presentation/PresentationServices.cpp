/*
 * Registers the services of the presentation layer in one call and names the widgets that view
 * files are built with. Most are added by type alone and without arguments; the classes reach each
 * other through Injected members.
 */
#include "presentation/PresentationServices.h"

#include "engine/base/Services.h"
#include "engine/scene/SceneService.h"
#include "engine/ui/ViewLanguage.h"
#include "presentation/ActivityController.h"
#include "presentation/ActivityTransitionController.h"
#include "presentation/ControllerController.h"
#include "presentation/EntityController.h"
#include "presentation/MessageController.h"
#include "presentation/PlayerHUDController.h"
#include "presentation/ScreenLocker.h"
#include "presentation/ToastController.h"
#include "presentation/ViewController.h"
#include "presentation/ViewEventController.h"
#include "presentation/ViewProvider.h"
#include "presentation/ViewTransitionController.h"
#include "presentation/currency/AnimatedCurrencyController.h"
#include "presentation/currency/UnseenRewards.h"
#include "presentation/currency/RewardFlight.h"
#include "presentation/resources/AssetLoader.h"
#include "presentation/resources/ResourceCache.h"
#include "presentation/sound/AudioSystem.h"
#include "presentation/widgets/DragThresholdController.h"

void AddPresentationServices(Services& services) {
    // The only one that is registered with a name, as a scene service.
    AddSceneService<ActivityController>(services, "ActivityController");
    services.Add<ActivityTransitionController>();
    services.Add<AnimatedCurrencyController>();
    services.Add<AssetLoader>();
    services.Add<AudioSystem>();
    services.Add<ControllerController>();
    services.Add<DragThresholdController>();
    // Only the factory is a service. The controllers of screens are not: ScreenActivity has a new
    // one created each time it is entered.
    services.Add<EntityControllerFactory>();
    services.Add<MessageController>();
    services.Add<PlayerHUDController>();
    services.Add<ResourceCache>();
    services.Add<RewardFlight>();
    // Every ScreenLock has to reach this same object: the locks are counted on its plates, and
    // with a second locker two holders would not know of each other.
    services.Add<ScreenLocker>();
    services.Add<ToastController>();
    services.Add<UnseenRewards>();
    services.Add<ViewController>();
    services.Add<ViewEventController>();
    services.Add<ViewProvider>();
    services.Add<ViewTransitionController>();

    // View files get the game's own widgets.
    services.AddMaker<ViewWords>([](Services&) {
        // These are class names as plain strings, so the compiler doesn't notice when a widget is
        // renamed: the name has to be changed here too.
        auto words = std::make_unique<ViewWords>();
        words->text = "UILocalizedText";
        words->button = "BaseButton";
        words->toggle = "BaseToggle";
        words->besideScroll = "ScrollFpsBooster";
        return words;
    });
}
