/*
 * Decides which places of the main menu are visible, which are open and which carry a notification
 * mark, and passes selections on to the building panel. Visibility and locks are worked out in
 * UpdateToggleStates, on start and after each construction; marks are worked out in
 * UpdateNotifications, on events and on a repeating timer. Tasks and Relics exclude each other,
 * and IsTribeVariant settles for both methods which of them is in use.
 */
#include "screens/home/MainMenuController.h"

#include "core/CoroutineController.h"
#include "core/GameVariant.h"
#include "economy/camp/CampaignTables.h"
#include "economy/trade/OrderDomainController.h"
#include "liveops/tasks/TasksDomainController.h"
#include "progression/trees/BuildTreeDomainController.h"
#include "progression/trees/MapModifierController.h"
#include "scene/map/MapLayout.h"
#include "screens/economy/orders/OrderDesk.h"
#include "screens/home/HomeBuildingPanelController.h"
#include "screens/home/HomeContext.h"
#include "screens/home/HomeMapSelectionController.h"
#include "screens/home/hint/Hint.h"

FIELDS(MainMenuController, EntityController)

using enum MainMenuToggleType;

namespace {
// Whose work the place of the menu leads to. The others are always open.
MapObjectType BuildingOf(MainMenuToggleType place) {
    // Any value but Depot and Refine gives the Constructor; of the places that UpdateToggleStates
    // locks, that leaves Craft.
    return place == Depot    ? MapObjectType::Storage
           : place == Refine ? MapObjectType::Refinery
                             : MapObjectType::Constructor;
}
}    // namespace

void MainMenuController::Initialize(HomeContext& context, Done onReady) {
    m_homeContext = &context;
    // Set before Open, because Show calls it once the view is there.
    m_onReady = std::move(onReady);
    Open();
}

void MainMenuController::ShowData(MainMenuView& view) {
    m_subscriptions.Listen(m_mapModController->onBuildingConstructed,
                           [this](MapObjectID) { UpdateToggleStates(); });
    m_subscriptions.Listen(m_skillTreeDC->onAnySkillUnlocked, [this] { UpdateNotifications(); });
    m_subscriptions.Listen(m_orderDC->onOrderDelivered, [this] { UpdateNotifications(); });
    m_subscriptions.Listen(m_tasksDC->onTaskCompleted, [this] { UpdateNotifications(); });
    m_subscriptions.Listen(view.onToggleSelected, [this](MainMenuToggleType type) {
        m_homeContext->BuildingPanelController->ShowPanel(type);
    });
    m_subscriptions.Listen(view.onSelectionCleared,
                           [this] { m_homeContext->BuildingPanelController->HidePanel(); });
    m_subscriptions.Listen(view.onLockedToggleClicked, [this](MainMenuToggleType type) {
        // While selection on the map is disabled, a tap on a locked place is ignored and gives no
        // hint.
        if (!m_homeContext->SelectionController->IsEnabled()) return;
        // The two hints tell apart a building that is on this map but still closed from one this
        // map does not have.
        const bool hasPlace = m_homeContext->Map->GetMapObject({BuildingOf(type)});
        m_hintController->Show(m_view->GetToggle(type)->GetObject(),
                               hasPlace ? "#UI_HINT_BONFIRE" : "#UI_HINT_NOT_HERE", {}, "tex.ui.lock");
    });
    UpdateToggleStates();
    // Polls as well, so marks also follow changes that none of the events above announces.
    m_subscriptions.Hold(m_coroutineController->StartRepeating([this] { UpdateNotifications(); }, 2));
}

bool MainMenuController::IsTribeVariant() const {
    // For example, the main campaign with chapters but without a tribe menu gives false: Tasks is
    // shown and Relics is left out.
    return m_tables->IsMain() && (!m_variant->hasChapters || m_variant->hasTribeMenu);
}

void MainMenuController::UpdateToggleStates() {
    // Others may call this before the view has come; ShowData calls it again then, so nothing is
    // lost.
    if (!m_view) return;
    const bool isTribeVariant = IsTribeVariant();
    for (const MainMenuToggleType type : {Tasks, Depot, Refine, Craft, Relics, Skills}) {
        // Exactly one of the two is left out. Hiding Tasks also makes the view's
        // GetChildObjectByName lead to Relics in its stead.
        const bool isLeftOut = type == (isTribeVariant ? Tasks : Relics);
        m_view->SetToggleVisible(type, !isLeftOut && HomeBuildingPanelController::HasPanel(type));
    }
    // Sets all six places one way or the other, so this also undoes LockAllToggles. Staff and Shop
    // are in neither list and are not touched.
    for (const MainMenuToggleType type : {Depot, Refine, Craft})
        m_view->SetToggleInteractable(type, m_mapModController->IsBuildingConstructed(BuildingOf(type)));
    for (const MainMenuToggleType type : {Tasks, Relics, Skills}) m_view->SetToggleInteractable(type, true);
}

void MainMenuController::UpdateNotifications() {
    m_view->SetNotification(Skills, m_skillTreeDC->SkillUnlockAvailable());
    // Only the place in use gets its mark updated; the other is hidden.
    if (IsTribeVariant())
        m_view->SetNotification(Relics, m_tribeRenderDataFactory->HasNews());
    else
        m_view->SetNotification(Tasks, m_orderDesk->IsChapterWaiting() ||
                                           m_orderDesk->AreDailyOrdersWaiting() ||
                                           m_tasksDC->AnyTasksCompleted());
}

void MainMenuController::Shutdown() {
    // The view may be missing if shutdown comes early. The toggles go out before the base class
    // shuts down, while the view can still be reached.
    if (m_view) m_view->SetAllTogglesOff();
    m_hintController->Hide();
    ViewOwner::Shutdown();
}
