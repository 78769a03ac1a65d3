/*
 * Shows the chiefs and leads on to a single chief, to the chest shop or to one chest. What the
 * player should find on return is gathered in m_entrance and m_openedLootbox and given out by
 * GetActivityEntranceData. Given back to Initialize, it restores the scroll position and, through
 * Show, the chest popup. Those fields must therefore be written before the screen is left.
 */
#include "screens/progression/chiefs/Managers20Controller.h"

#include "core/CooldownController.h"
#include "core/CoroutineController.h"
#include "progression/chests/LootboxDomainController.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/progression/chests/LootboxController.h"
#include "screens/progression/chests/LootboxShop.h"
#include "screens/progression/chiefs/ManagerActivity.h"
#include "screens/progression/chiefs/ManagerPromoteActivity.h"

FIELDS(Managers20Controller, EntityController)
FIELDS(ManagerActivity, Activity)

namespace {
constexpr float kSecondsBetweenLooks = 2;     // for the free chest
constexpr float kSecondsToGetLight = 0.3f;    // a popup freezes what can be seen behind it
}    // namespace

void Managers20Controller::Initialize(EntranceData data) {
    // Without data of this type the defaults stay: the list at its top and no chest popup.
    if (const auto* entrance = dynamic_cast<const TransitionData*>(data.get())) m_entrance = *entrance;
    Open();
}

EntranceData Managers20Controller::GetActivityEntranceData() const {
    auto data = std::make_shared<TransitionData>();
    // Set only when a chest is really opened, so leaving for a chief's screen right after arriving
    // brings back no popup.
    data->selectedLootbox = m_openedLootbox;
    data->scrollPosition = m_entrance.scrollPosition;
    return data;
}

void Managers20Controller::ShowData(Managers20FullView& view) {
    m_subscriptions.Listen(view.recruitClicked, [this] { ShowLootboxShop(); });
    m_subscriptions.Listen(view.infoClicked, [this](int id) { ShowManager(id); });
    view.Initialize(m_renderDataFactory->Create(), m_entrance.scrollPosition);
    // Sets the mark for the opening moment; the cooldown below looks again while the screen is
    // shown, as a free chest may come due meanwhile.
    UpdateNotifications();
    m_subscriptions.Hold(m_cooldownController->CreateCooldown(
        kSecondsBetweenLooks, [this] { UpdateNotifications(); }, false));
}

void Managers20Controller::Show(Managers20FullView& view, Done onActive) {
    ScreenOwner::Show(view, std::move(onActive));
    if (!m_entrance.selectedLootbox) return;
    // Held with the subscriptions, like the cooldown, so the delayed popup is bound to this
    // showing of the screen.
    m_subscriptions.Hold(m_coroutineController->DelayActionRealTime(
        [this] { ShowLootbox(*m_entrance.selectedLootbox, true); }, kSecondsToGetLight));
}

void Managers20Controller::UpdateNotifications() {
    m_view->SetRecruitNotification(m_lootboxDC->FreeChestAvailable());
}

void Managers20Controller::ShowLootboxShop() {
    m_entityControllerFactory->Create<LootboxShopController>()->Initialize(
        WhileHere([this](int id) { ShowLootbox(id, false); }));
}

void Managers20Controller::ShowLootbox(int id, bool immediate) {
    const Lootbox* lootbox = m_lootboxDC->GetLootbox(id);
    // An id that no longer names a chest, perhaps from old entrance data, opens nothing.
    if (!lootbox) return;
    // Notes both halves of the way back: which chest was opened and how far the list was scrolled.
    const auto leave = [this](int openedId) {
        m_openedLootbox = openedId;
        m_entrance.scrollPosition = m_view->GetScrollPosition();
    };
    // The second callback leads back to the shop, so the player can go from shop to chest and back
    // again.
    m_entityControllerFactory->Create<LootboxController>()->Initialize(
        *lootbox, WhileHere(leave), WhileHere(&Managers20Controller::ShowLootboxShop), immediate);
}

void Managers20Controller::ShowManager(int id) {
    // Has to come before the transition, since GetActivityEntranceData takes the position from
    // m_entrance and not from the view.
    m_entrance.scrollPosition = m_view->GetScrollPosition();
    m_viewTransitionController->EnterActivity<ManagerPromoteActivity>(ManagerPromoteActivity::For(id));
}

static const DeveloperCommand kOpenManagers("open Managers", "the hall of chiefs",
                                            OpenScreen<ManagerActivity>);
