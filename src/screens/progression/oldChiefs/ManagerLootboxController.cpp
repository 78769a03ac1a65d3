/*
 * Runs the sale of a chief chest from the list shown to the popup that introduces the new chief.
 * The clicked id is looked up afresh in the domain list, so no pointer to a chest is kept between
 * showing and clicking.
 */
#include "screens/progression/oldChiefs/ManagerLootboxController.h"

#include "progression/chests/LootboxDomainController.h"
#include "progression/chiefs/ManagerDomainController.h"
#include "screens/progression/oldChiefs/ManagerInfoController.h"

#include <algorithm>

FIELDS(ManagerLootboxController, EntityController)

void ManagerLootboxController::Initialize(Done onManagerReceived) {
    m_onManagerReceived = std::move(onManagerReceived);
    Open();
}

void ManagerLootboxController::ShowData(ManagerLootboxView& view) {
    m_subscriptions.Listen(view.onLootboxClicked, [this](int id) { HandleLootboxClicked(id); });
    std::vector<LootboxRenderData::Factory::Data> lootboxes;
    for (const LootboxBasic& lootbox : m_lootboxDC->ManagerLootboxes())
        lootboxes.push_back(m_lootboxRenderDataFactory->Create(lootbox));
    view.Initialize(lootboxes);
}

void ManagerLootboxController::HandleLootboxClicked(int id) {
    const auto& lootboxes = m_lootboxDC->ManagerLootboxes();
    const auto lootbox = std::ranges::find(lootboxes, id, &LootboxBasic::id);
    // The order matters: the iterator may be dereferenced only after the comparison with end().
    if (lootbox == lootboxes.end() || !m_lootboxDC->OpenLootbox(*lootbox)) return;
    m_onManagerReceived();
    Shutdown();
    // This counts on the chief just received standing last among the unemployed.
    m_entityControllerFactory->Create<ManagerInfoController>()->Initialize(
        *m_managerDC->UnemployedManagers().back());
}
