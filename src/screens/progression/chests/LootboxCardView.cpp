/*
 * Fills a chief's tile from a drawn card, and shows the label only if it is new.
 */
#include "screens/progression/chests/LootboxCardView.h"

#include "presentation/animation/UIAnimation.h"

FIELDS(LootboxCardView, Manager20TileView, required(newLabel), required(m_animation))

void LootboxCardView::SetCard(const OpenedLootbox::Card& card, ResourceLoader& loader) {
    InitWidgets(card.chief, loader);
    newLabel->SetActive(card.isNew);
}
