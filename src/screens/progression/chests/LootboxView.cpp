/*
 * Fills the popup of one chest from its render data and hands clicks on as events, deciding
 * nothing about the claim itself. WireWidgets ties the buttons to the events, and Initialize then
 * lets claimMode choose which button shows, if any. OnRelease shuts the tile down before the base
 * class releases the popup.
 */
#include "screens/progression/chests/LootboxView.h"

#include "presentation/animation/UIAnimation.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/progression/chests/LootboxRenderData.h"
#include "screens/progression/chests/ManagerLootboxTileView.h"

FIELDS(LootboxView, PopupView, required(m_titleLabel), required(m_lootboxTileView), required(m_hopAnimation),
       required(m_glow), required(m_freeButton), required(m_adButton), required(m_adlabel),
       required(m_noAdslabel), required(m_buyButton))

void LootboxView::WireWidgets() {
    PopupView::WireWidgets();
    ReSetButtonCallback(m_freeButton, Tell(onFreeClicked));
    TellAlsoWhenGrey(m_adButton, onAdClicked);
    ReSetButtonCallback(m_buyButton, Tell(onBuyClicked));
}

void LootboxView::OnRelease() {
    m_lootboxTileView->Shutdown();
    PopupView::OnRelease();
}

void LootboxView::Initialize(const std::shared_ptr<LootboxRenderData>& data) {
    using enum LootboxRenderData::LootboxClaimMode;
    const auto mode = data->claimMode;
    m_titleLabel->SetText(data->nameKey);
    m_lootboxTileView->InitWidgets(data, m_resourceLoader);
    // Stopped and rewound in each mode, so that a hop begun for an earlier chest doesn't go on;
    // only a free one starts again.
    m_hopAnimation->Stop(true);
    m_hopAnimation->Rewind();
    if (mode == FREE) m_hopAnimation->Play(true);
    m_glow->SetActive(mode != FREECOOLDOWN);
    m_freeButton->GetObject().SetActive(mode == FREE);
    m_adButton->GetObject().SetActive(mode == ADFREE || mode == NOADSFREE);
    // Owners of no-ads need no ad to be ready, so only the other modes look at adAvailable.
    m_adButton->SetInteractable(mode == NOADSFREE || data->adAvailable);
    m_adButton->SetNotification(mode == NOADSFREE);
    m_adlabel->SetActive(mode == ADFREE);
    m_noAdslabel->SetActive(mode == NOADSFREE);
    m_buyButton->GetObject().SetActive(mode == PURCHASABLE);
    m_buyButton->SetText(data->price);
}

void LootboxView::SetAdButtonsInteractable(bool isInteractable) {
    // Holds until the next Initialize, which sets the button from its data again.
    m_adButton->SetInteractable(isInteractable);
}
