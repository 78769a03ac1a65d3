#pragma once

#include "presentation/ScreenActivity.h"
#include "presentation/ViewOwner.h"
#include "screens/progression/worldMap/WorldMapRenderData.h"
#include "screens/progression/worldMap/WorldMapView.h"

class MessageController;
class ViewEventController;

// Looks back at the chapters, and leads on: by the sale of the camp, or to the next one.
class WorldMapController : public ScreenOwner<WorldMapView> {
public:
    void Initialize() override { Open(); }

private:
    void ShowData(WorldMapView& view) override;
    void Hide(WorldMapView& view) override { view.Release(); }    // at once: the next screen covers it
    void HandleResetButtonClicked();
    void AskToSell(bool premiumReset);

    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<MessageController> m_messageController;
    Injected<OrderDesk> m_orderDesk;
    Injected<ViewEventController> m_viewEventController;
    Injected<WorldMapRenderData::Factory> m_renderDataFactory;

    HAS_FIELDS(WorldMapController);
};

class WorldMapActivity : public ScreenActivity<WorldMapController> {
    HAS_FIELDS(WorldMapActivity);
};
