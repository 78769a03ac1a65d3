#pragma once

#include "presentation/EntityController.h"

#include <functional>

struct HomeContext;

// Something with a view of its own that stands beside the buttons of the home screen: offers, the news of an
// event. It runs from the loading of the home screen to its end. A line in HomeEntrances.cpp makes it known;
// "ViewOwner<HomeOffersView, HomeWidgetController>" gives it its view.
class HomeWidgetController : public EntityController {
public:
    using Done = std::function<void()>;

    using EntityController::Initialize;
    virtual void Initialize(HomeContext& home, Done onReady) = 0;    // tells when its view is there

    // Before the buttons come: what it wants to say first. Tells when that is closed, or at once.
    virtual void Greet(Done onClosed) { onClosed(); }

    // Comes and goes with the buttons.
    virtual void Show() = 0;
    virtual void Hide() = 0;

private:
    HAS_FIELDS(HomeWidgetController);
};
