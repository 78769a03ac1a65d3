/*
 * Lets the player choose which hired chief leads one mine. The controller keeps the mine and the
 * callback, opens the popup, and subscribes to the view before filling it. The view holds at most
 * one selected tile and reports its index, or -1 for none; the controller turns that into an
 * assignment or a removal, calls back and closes.
 */
#include "screens/progression/oldChiefs/ManagerAssigment.h"

#include "presentation/widgets/BaseButton.h"
#include "progression/chiefs/ManagerDomainController.h"
#include "screens/developer/DeveloperCommand.h"

FIELDS(ManagersAssigmentView, ManagerPopupView, required(m_managerTemplate), required(m_assignButton),
       required(m_unassignButton))
FIELDS(ManagerAssigmentController, EntityController)

void ManagersAssigmentView::WireWidgets() {
    ManagerPopupView::WireWidgets();
    // Both buttons share one callback because the selection alone decides the outcome; Select
    // shows just one of them at a time.
    for (BaseButton* button : {m_assignButton, m_unassignButton})
        ReSetButtonCallback(button, [this] {
            m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
            managerClicked.Raise(m_selected ? m_selected->Data()->index : -1);
        });
}

void ManagersAssigmentView::OnRelease() {
    m_selected = nullptr;
    m_managers.Shutdown();
    ManagerPopupView::OnRelease();
}

void ManagersAssigmentView::Initialize(const std::vector<Manager>& managers, int mineId) {
    m_managers.Shutdown();
    m_managers.Initialize(m_managerTemplate, static_cast<int>(managers.size()),
                          [&](ManagerTileView& tile, int index) {
                              managers[index]->onClicked = [this, &tile] {
                                  m_audioSystem->PostEvent(AudioEvent::UI_MANAGER_PLATE_CLICK);
                                  // A click on the tile already selected clears the selection,
                                  // which brings up the unassign button.
                                  Select(&tile == m_selected ? nullptr : &tile);
                              };
                              tile.InitWidgets(managers[index], m_resourceLoader);
                          });
    // The old pointer may belong to the previous list, and Select would call Deselect on it, so it
    // is cleared first.
    m_selected = nullptr;
    Select(m_managers.First([&](ManagerTileView& tile) { return tile.Data()->assignedMineId == mineId; }));
}

void ManagersAssigmentView::Select(ManagerTileView* tile) {
    if (m_selected) m_selected->Deselect();
    if (tile) tile->Select();
    m_selected = tile;
    m_assignButton->GetObject().SetActive(tile != nullptr);
    m_unassignButton->GetObject().SetActive(!tile);
}

void ManagerAssigmentController::Initialize(int mineId, Done onManagerChanged) {
    m_mineId = mineId;
    m_onManagerChanged = std::move(onManagerChanged);
    Open();
}

void ManagerAssigmentController::ShowData(ManagersAssigmentView& view) {
    m_subscriptions.Listen(view.managerClicked, [this](int index) { HandleManagerClicked(index); });
    view.Initialize(m_managerRenderDataFactory->Create(m_managerDC->HiredManagers()), m_mineId);
}

void ManagerAssigmentController::HandleManagerClicked(int index) {
    if (index < 0) {
        m_managerDC->Unassign(m_mineId);
    } else {
        // The index is his place in HiredManagers(), not on screen, as the factory numbers the
        // chiefs before sorting them. That list must keep its order while the popup is open.
        Manager& manager = *m_managerDC->HiredManagers()[index];
        // A chief without a mine yields an empty optional, which differs from every mine id, so he
        // is assigned; the present leader is left as he is.
        if (m_managerDC->GetAssignedMine(manager) != m_mineId) m_managerDC->Assign(manager, m_mineId);
    }
    if (m_onManagerChanged) m_onManagerChanged();
    Shutdown();
}

static const DeveloperCommand kOpenManagerAssigment(
    "open ManagerAssigment", "who of the older chiefs leads that mine", [](Services& game, int mineId) {
        // No callback is given here, hence the check before m_onManagerChanged is called.
        game.Get<EntityControllerFactory>().Create<ManagerAssigmentController>()->Initialize(mineId, nullptr);
    });
