/*
 * Spreads the chests over the popup's fixed tiles and reports a clicked one by the index in its
 * render data.
 */
#include "screens/progression/oldChiefs/ManagerLootboxView.h"

#include "screens/progression/chests/LootboxShopItemTileView.h"

FIELDS(ManagerLootboxView, ManagerPopupView, required(m_lootboxes))

void ManagerLootboxView::Initialize(const std::vector<LootboxRenderData::Factory::Data>& lootboxes) {
    for (size_t i = 0; i < m_lootboxes.size(); ++i) {
        m_lootboxes[i]->GetObject().SetActive(i < lootboxes.size());
        // Surplus tiles are already hidden here, and going on would read past the end of
        // lootboxes.
        if (i >= lootboxes.size()) continue;
        lootboxes[i]->onClicked = [this](TileRenderData& lootbox) {
            m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
            // The listener treats this index as the chest's id, so the render data must carry the
            // id there.
            onLootboxClicked.Raise(lootbox.index);
        };
        m_lootboxes[i]->InitWidgets(lootboxes[i], m_resourceLoader);
    }
}

void ManagerLootboxView::OnRelease() {
    for (LootboxShopItemTileView* tile : m_lootboxes) tile->Shutdown();
    ManagerPopupView::OnRelease();
}
