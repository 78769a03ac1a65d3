#pragma once

#include "screens/progression/chests/OpenedLootbox.h"
#include "screens/progression/chiefs/Manager20TileView.h"

class UIAnimation;

// A chief's card as it comes out of a chest: how many of it there were, and how far that brings him.
class LootboxCardView : public Manager20TileView {
public:
    void SetCard(const OpenedLootbox::Card& card, ResourceLoader& loader);
    UIAnimation& Animation() const { return *m_animation; }    // with which it comes

private:
    Object* newLabel = nullptr;
    UIAnimation* m_animation = nullptr;

    HAS_FIELDS(LootboxCardView);
};
