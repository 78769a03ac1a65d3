/*
 * Passes the taps on the chest tiles on as the popup's own events, with a click sound before each,
 * so that a listener needs to know the view alone and not the component inside.
 */
#include "screens/progression/chests/LootboxShopView.h"

FIELDS(LootboxShopView, PopupView, required(m_lootboxShopComponent))

void LootboxShopView::WireWidgets() {
    PopupView::WireWidgets();
    const auto passOn = [this](Event<const LootboxRenderData&>& from,
                               const Event<const LootboxRenderData&>& to) {
        m_widgets.Listen(from, [this, &to](const LootboxRenderData& lootbox) {
            // Heard for inactive tiles too, as both events are wired through here.
            m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
            to.Raise(lootbox);
        });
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
