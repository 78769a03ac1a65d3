/*
 * Shows the hired and the unemployed chiefs in two lists and opens the popups for a seat, a
 * recruit, a hire or a promotion. ManagersView turns clicks into events, and ManagersController
 * answers them with chiefs looked up in ManagerDomainController. SetViewData draws both lists from
 * there, first in ShowData and then when a popup calls the callback it was given.
 */
#include "screens/progression/oldChiefs/Managers.h"

#include "presentation/widgets/BaseButton.h"
#include "progression/chiefs/ManagerDomainController.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/progression/oldChiefs/ManagerAddSlot.h"
#include "screens/progression/oldChiefs/ManagerHire.h"
#include "screens/progression/oldChiefs/ManagerLootbox.h"
#include "screens/progression/oldChiefs/ManagerUpgrade.h"

FIELDS(ManagersView, HudView, required(m_addSlotButton), required(m_recruitButton), required(m_hiredTemplate),
       required(m_slotTemplate), required(m_unemployedTemplate))
FIELDS(ManagersController, EntityController)

void ManagersView::WireWidgets() {
    HudView::WireWidgets();
    ReSetButtonCallback(m_addSlotButton, Tell(addSlotClicked));
    ReSetButtonCallback(m_recruitButton, Tell(recruitClicked));
    m_audioSystem->PostEvent(AudioEvent::UI_MANAGERS_OPENED);
}

void ManagersView::OnRelease() {
    m_hired.Shutdown();
    m_unemployed.Shutdown();
    HudView::OnRelease();
}

void ManagersView::Initialize(const Managers& hired, const Managers& unemployed, int slots) {
    Fill(m_hired, *m_hiredTemplate, hired, hiredManagerClicked);
    // Comes after Fill, which shuts the list down and builds it anew.
    m_hired.SetPlaceholder(m_slotTemplate, slots);
    Fill(m_unemployed, *m_unemployedTemplate, unemployed, unemployedManagerClicked);
}

void ManagersView::Fill(Tiles& tiles, ManagerTileView& tileTemplate, const Managers& managers,
                        Event<int>& clicked) {
    // Fill runs again at each refresh, so the old tiles have to go first.
    tiles.Shutdown();
    tiles.Initialize(&tileTemplate, static_cast<int>(managers.size()), [&](ManagerTileView& tile, int index) {
        // Clicks in both lists take the same way; the event passed in tells which list it was.
        managers[index]->onClicked =
            Tell(AudioEvent::UI_MANAGER_PLATE_CLICK, clicked, managers[index]->index);
        tile.InitWidgets(managers[index], m_resourceLoader);
    });
}

void ManagersController::ShowData(ManagersView& view) {
    const auto update = WhileHere(&ManagersController::SetViewData);
    m_subscriptions.Listen(view.addSlotClicked, [this, update] {
        m_entityControllerFactory->Create<ManagerAddSlotController>()->Initialize(update);
    });
    m_subscriptions.Listen(view.recruitClicked, [this, update] {
        m_entityControllerFactory->Create<ManagerLootboxController>()->Initialize(update);
    });
    // The index is looked up at the click, so the render data has to number the chiefs in the
    // order of HiredManagers.
    m_subscriptions.Listen(view.hiredManagerClicked,
                           [this](int index) { ShowManager(*m_managerDC->HiredManagers()[index]); });
    m_subscriptions.Listen(view.unemployedManagerClicked,
                           [this](int index) { ShowManager(*m_managerDC->UnemployedManagers()[index]); });
    SetViewData();
}

void ManagersController::SetViewData() {
    m_view->Initialize(m_managerRenderDataFactory->Create(m_managerDC->HiredManagers()),
                       m_managerRenderDataFactory->Create(m_managerDC->UnemployedManagers()),
                       m_managerDC->Slots());
}

void ManagersController::ShowManager(Manager& manager) {
    // The popup gets two ways back: one redraws the lists, the other goes on to Promote for the
    // same chief.
    m_entityControllerFactory->Create<ManagerHireController>()->Initialize(
        manager, WhileHere(&ManagersController::SetViewData),
        WhileHere([this, &manager] { Promote(manager); }));
}

void ManagersController::Promote(Manager& manager) {
    // There is no level above, so the popup for a promotion isn't opened.
    if (manager.IsMaxLevel()) return;
    m_entityControllerFactory->Create<ManagerUpgradeController>()->Initialize(
        manager, WhileHere(&ManagersController::SetViewData));
}

static const DeveloperCommand kOldChiefsCommands[] = {
    {"open OldManagers", "the chiefs of the older kind", OpenScreen<ManagersController>},
    {"old-managers", "lets so many chiefs of the older kind look for work, of that level from 0 to 5",
     [](Services& game, int count, std::optional<int> level) {
         // Without a level the new chiefs start at 0: a count of 3 alone calls CreateManager(0)
         // three times.
         for (int i = 0; i < count; ++i) game.Get<ManagerDomainController>().CreateManager(level.value_or(0));
     }},
};
