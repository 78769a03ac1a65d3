#pragma once

#include "presentation/ViewOwner.h"
#include "screens/progression/runes/RoomPanelView.h"
#include "screens/progression/runes/RoomRenderData.h"
#include "screens/progression/runes/RoomView.h"

class ToastController;
class ViewEventController;

// Runs the list of runes: raises them, leads to the next ones, and to the sale of the camp.
class RoomController : public EntityController {
protected:
    void ShowRooms(IRoomView& view);    // fills the view and listens to it

private:
    Injected<AudioSystem> m_audioSystem;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<RoomDomainController> m_roomDC;
    Injected<RoomViewRenderData::Factory> m_roomViewRenderDataFactory;
    Injected<ToastController> m_toastController;
    Injected<ViewEventController> m_viewEventController;

    HAS_FIELDS(RoomController);
};

class RoomPanelController : public PanelOwner<RoomPanelView, RoomController> {
public:
    void Initialize(Done onViewActive, Done onShutdown) {
        Open(std::move(onViewActive), std::move(onShutdown));
    }

private:
    void ShowData(RoomPanelView& view) override { ShowRooms(view); }

    HAS_FIELDS(RoomPanelController);
};

class RoomPopupController : public ViewOwner<RoomView, RoomController> {
public:
    void Initialize() override { Open(); }

private:
    void ShowData(RoomView& view) override { ShowRooms(view); }

    HAS_FIELDS(RoomPopupController);
};
