/*
 * Keeps what the promotion screen of one chief needs between clicks: the entrance data with his
 * id, the manager found by it, and the popup that may be open. The manager is looked up when the
 * view is shown, and the click handlers rely on it from then on.
 */
#pragma once

#include "presentation/ViewOwner.h"
#include "screens/progression/chiefs/ManagerPromoteFullView.h"

class ManagerPromoteConfirmController;
class ProfileController;
class TelemetryDispatch;
class ToastController;
class ViewEventController;

// Promotes a chief, level by level. Where a level takes cards, a star is earned: that the player confirms.
class ManagerPromoteController : public ScreenOwner<ManagerPromoteFullView> {
public:
    struct TransitionData : IActivityTransitionData {
        int managerId = 0;
    };

    void Initialize(EntranceData data);
    void Shutdown() override;
    // Gives back the data it was opened with, so the same chief can be shown again.
    EntranceData GetActivityEntranceData() const override { return m_data; }

private:
    void ShowData(ManagerPromoteFullView& view) override;
    void HandlePromoteClicked();
    void Promote();
    void SetViewData();

    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<Manager20DomainController> m_manager20DC;
    Injected<Manager20RenderData::Factory> m_manager20RenderDataFactory;
    Injected<ProfileController> m_profileController;
    Injected<TelemetryDispatch> m_telemetry;
    Injected<ToastController> m_toastController;
    Injected<ViewEventController> m_viewEventController;

    std::shared_ptr<const TransitionData> m_data;
    // Not owned here; null until ShowData has found him.
    const Manager20* m_manager = nullptr;
    std::shared_ptr<ManagerPromoteConfirmController> m_confirmation;    // while it is open

    HAS_FIELDS(ManagerPromoteController);
};
