/*
 * Promotes a chief by giving up others of his level. The controller gathers the candidates and
 * numbers them by their place in m_materials; the view lets the player mark as many as the price
 * asks and returns those numbers. The controller maps them back to chiefs, runs the upgrade, calls
 * back, closes, and on success opens the result popup.
 */
#include "screens/progression/oldChiefs/ManagerUpgrade.h"

#include "presentation/MessageController.h"
#include "presentation/widgets/BaseButton.h"
#include "progression/chiefs/ManagerDomainController.h"
#include "screens/progression/oldChiefs/ManagerUpgradeResult.h"

FIELDS(ManagerUpgradeView, ManagerPopupView, required(m_materialTemplate), required(m_promoteButton))
FIELDS(ManagerUpgradeController, EntityController)

void ManagerUpgradeView::WireWidgets() {
    ManagerPopupView::WireWidgets();
    const auto promote = [this] {
        m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
        // The choice is read from the tiles at the moment of the click, so no separate list has to
        // be kept in step.
        promoteClicked.Raise(Chosen());
    };
    ReSetButtonCallback(m_promoteButton, promote, Tell(promoteInactiveClicked));
}

void ManagerUpgradeView::OnRelease() {
    m_materials.Shutdown();
    ManagerPopupView::OnRelease();
}

void ManagerUpgradeView::Initialize(const Manager& manager, const std::vector<Manager>& materials,
                                    int materialsCount) {
    SetManager(manager);
    m_materialsCount = materialsCount;
    m_materials.Shutdown();
    m_materials.Initialize(m_materialTemplate, static_cast<int>(materials.size()),
                           [&](ManagerTileView& tile, int index) {
                               materials[index]->onClicked = [this, &tile] { HandleManagerClicked(tile); };
                               tile.InitWidgets(materials[index], m_resourceLoader);
                           });
    m_promoteButton->SetInteractable(false);
}

void ManagerUpgradeView::HandleManagerClicked(ManagerTileView& tile) {
    m_audioSystem->PostEvent(AudioEvent::UI_MANAGER_PLATE_CLICK);
    // A marked tile is always unmarked, while an unmarked one is marked only if there is room.
    // With a count of 3 and 3 marked, a click on a fourth changes nothing.
    tile.SetSelected(!tile.IsSelected() && Chosen().size() < m_materialsCount);
    // Exactly the full count is needed, so unmarking one tile turns the button off again.
    m_promoteButton->SetInteractable(Chosen().size() == m_materialsCount);
}

std::vector<int> ManagerUpgradeView::Chosen() const {
    std::vector<int> chosen;
    for (const ManagerTileView* tile : m_materials.Items())
        if (tile->IsSelected()) chosen.push_back(tile->Data()->index);
    return chosen;
}

void ManagerUpgradeController::Initialize(Manager& manager, Done onComplete) {
    m_manager = &manager;
    m_onComplete = std::move(onComplete);
    m_materials.clear();
    // Hired and unemployed chiefs both qualify if their level matches. The chief himself is left
    // out by address, as he always matches his own level.
    for (const auto* list : {&m_managerDC->HiredManagers(), &m_managerDC->UnemployedManagers()})
        for (const auto& other : *list)
            if (other.get() != &manager && other->Level() == manager.Level())
                m_materials.push_back(other.get());
    Open();
}

void ManagerUpgradeController::ShowData(ManagerUpgradeView& view) {
    m_subscriptions.Listen(view.promoteClicked,
                           [this](const std::vector<int>& chosen) { HandlePromoteClicked(chosen); });
    m_subscriptions.Listen(view.promoteInactiveClicked, [this] {
        m_messageController->ShowMessage("Promote", "Select 3 chiefs as material to promote.");
    });
    std::vector<ManagerPopupView::Manager> materials;
    // Each index equals the chief's place in m_materials. This list is not sorted, and
    // HandlePromoteClicked depends on those numbers.
    for (const Manager* material : m_materials)
        materials.push_back(
            m_managerRenderDataFactory->Create(*material, static_cast<int>(materials.size())));
    view.Initialize(m_managerRenderDataFactory->Create(*m_manager), materials, m_manager->UpgradePrice());
}

void ManagerUpgradeController::HandlePromoteClicked(const std::vector<int>& chosen) {
    std::vector<Manager*> others;
    for (const int index : chosen) others.push_back(m_materials[index]);
    // The old state is captured first because Upgrade works on the same chief, and the result
    // popup compares both.
    const auto before = m_managerRenderDataFactory->Create(*m_manager);
    const bool isDone = m_managerDC->Upgrade(*m_manager, others);
    // The callback and the closing follow a failed upgrade too; only the result popup needs
    // success.
    m_onComplete();
    Shutdown();
    if (isDone)
        m_entityControllerFactory->Create<ManagerUpgradeResultController>()->Initialize(
            before, m_managerRenderDataFactory->Create(*m_manager));
}
