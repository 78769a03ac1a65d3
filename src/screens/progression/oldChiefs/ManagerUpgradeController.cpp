/*
 * Gathers the chiefs who could step down for one chief and carries the promotion through.
 * Initialize picks the candidates before Open, ShowData hands them to the view with their place in
 * m_materials, and HandlePromoteClicked turns the chosen places back into chiefs. So m_materials
 * must stay as it is while the view is up.
 */
#include "screens/progression/oldChiefs/ManagerUpgradeController.h"

#include "presentation/MessageController.h"
#include "progression/chiefs/ManagerDomainController.h"
#include "screens/progression/oldChiefs/ManagerUpgradeResultController.h"

FIELDS(ManagerUpgradeController, EntityController)

void ManagerUpgradeController::Initialize(Manager& manager, Done onComplete) {
    m_manager = &manager;
    m_onComplete = std::move(onComplete);
    m_materials.clear();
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
    // The size before each push is the candidate's place in m_materials: the third one gets 2, and
    // the view sends back 2 for him.
    for (const Manager* material : m_materials)
        materials.push_back(
            m_managerRenderDataFactory->Create(*material, static_cast<int>(materials.size())));
    view.Initialize(m_managerRenderDataFactory->Create(*m_manager), materials, m_manager->UpgradePrice());
}

void ManagerUpgradeController::HandlePromoteClicked(const std::vector<int>& chosen) {
    std::vector<Manager*> others;
    for (const int index : chosen) others.push_back(m_materials[index]);
    // Taken before Upgrade, so that the result screen can set the old state beside the new one.
    const auto before = m_managerRenderDataFactory->Create(*m_manager);
    const bool isDone = m_managerDC->Upgrade(*m_manager, others);
    m_onComplete();
    Shutdown();
    if (isDone)
        m_entityControllerFactory->Create<ManagerUpgradeResultController>()->Initialize(
            before, m_managerRenderDataFactory->Create(*m_manager));
}
