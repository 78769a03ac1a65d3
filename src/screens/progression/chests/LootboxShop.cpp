/*
 * Runs the popup in which a chest is chosen. A tap goes from the tile through LootboxShopComponent
 * and the view's events to the controller, which either reports the chest's id and closes, or, for
 * an inactive tile, shows a toast and stays open.
 */
#include "screens/progression/chests/LootboxShop.h"

#include "presentation/ToastController.h"
#include "progression/chests/LootboxDomainController.h"

FIELDS(LootboxShopView, PopupView, required(m_lootboxShopComponent))
FIELDS(LootboxShopController, EntityController)

void LootboxShopView::WireWidgets() {
    PopupView::WireWidgets();
    const auto passOn = [this](Event<const LootboxRenderData&>& from,
                               const Event<const LootboxRenderData&>& to) {
        // The target is caught by reference, which outlasts this function because it is one of the
        // view's own events.
        m_widgets.Listen(from, [this, &to](const LootboxRenderData& lootbox) { Tell(to, lootbox)(); });
    };
    passOn(m_lootboxShopComponent->onLootboxClicked, onLootboxClicked);
    passOn(m_lootboxShopComponent->onLootboxInactiveClicked, onLootboxInactiveClicked);
}

void LootboxShopView::Initialize(const LootboxShopComponent::Lootboxes& lootboxes) {
    m_lootboxShopComponent->Initialize(lootboxes, m_resourceLoader);
}

void LootboxShopView::OnRelease() {
    m_lootboxShopComponent->Release();
    PopupView::OnRelease();
}

void LootboxShopController::Initialize(OnSelected onLootboxSelected) {
    // Kept before Open, so that it is there when the popup reports a choice.
    m_onLootboxSelected = std::move(onLootboxSelected);
    Open();
}

void LootboxShopController::ShowData(LootboxShopView& view) {
    m_subscriptions.Listen(view.onLootboxClicked, [this](const LootboxRenderData& lootbox) {
        // index is the chest's id, as the factory has set it. Without a callback the choice just
        // closes the popup.
        if (m_onLootboxSelected) m_onLootboxSelected(lootbox.index);
        Shutdown();
    });
    m_subscriptions.Listen(view.onLootboxInactiveClicked, [this](const LootboxRenderData&) {
        m_toastController->ShowMessage("#TOAST_AD_NOT_READY");
    });
    view.Initialize(GetViewRenderData());
    // The claim modes are worked out when the tiles are made. When the free chest comes back they
    // have to be made anew, or its tile would still show the countdown.
    if (!m_lootboxDC->FreeChestAvailable())
        m_shownTime.EndsAt(m_lootboxDC->FreeChestResetDateTime(),
                           WhileHere([this] { ShowNewData(*m_view); }));
}

LootboxShopComponent::Lootboxes LootboxShopController::GetViewRenderData() const {
    LootboxShopComponent::Lootboxes shown;
    // The list's order is that of the tiles, and three have room: of five chests with one hidden,
    // four are passed on and the first three shown.
    for (const Lootbox& lootbox : m_lootboxDC->Manager20Lootboxes())
        if (!lootbox.hidden) shown.push_back(m_renderDataFactory->Create(lootbox));
    return shown;
}
