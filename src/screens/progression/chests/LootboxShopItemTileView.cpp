/*
 * Paints one chest tile from its render data. The claim mode chooses the button's look, the label
 * on it and whether it can be tapped. Each label is switched on or off every time, so a tile that
 * is filled again keeps nothing of its last mode.
 */
#include "screens/progression/chests/LootboxShopItemTileView.h"

#include "engine/ui/ButtonFace.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "presentation/widgets/UITimer.h"
#include "screens/progression/chests/LootboxRenderData.h"

FIELDS(LootboxShopItemTileView, BaseTileView, required(m_altButton), required(m_buttonFace),
       required(m_titleLabel), required(m_freeLabel), required(m_adLabel), required(m_noAdLabel),
       required(m_buyLabel), required(m_priceLabel), required(m_freeTimerContainer), required(m_freeTimer))

void LootboxShopItemTileView::Show(const LootboxRenderData& data) {
    using enum LootboxRenderData::LootboxClaimMode;
    const auto mode = data.claimMode;
    m_titleLabel->SetText(data.nameKey);
    // FREE, NOADSFREE and FREECOOLDOWN share the last look.
    m_buttonFace->SetLook(mode == PURCHASABLE ? "gem" : mode == ADFREE ? "ad" : "green");
    m_freeLabel->SetActive(mode == FREE);
    m_adLabel->SetActive(mode == ADFREE);
    m_noAdLabel->SetActive(mode == NOADSFREE);
    m_buyLabel->SetActive(mode == PURCHASABLE);
    m_priceLabel->SetText(data.price);
    // The function is set for FREECOOLDOWN alone. The four mode labels are off then, and the timer
    // stands there instead.
    m_freeTimerContainer->SetActive(static_cast<bool>(data.freeResetInFunc));
    m_freeTimer->Initialize(data.freeResetInFunc);
    m_button->SetNotification(mode == FREE || mode == NOADSFREE);
    // Only an ad chest can be off, and only while no ad is ready. A tap on it then goes to the
    // inactive callback.
    for (BaseButton* button : {m_button, m_altButton})
        button->SetInteractable(mode != ADFREE || data.adAvailable);
    m_altButton->ResetListener(Answer(&TileRenderData::onClicked));
    m_altButton->ResetInactiveListener(Answer(&TileRenderData::onInactiveClicked));
}
