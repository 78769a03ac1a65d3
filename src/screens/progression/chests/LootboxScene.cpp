/*
 * Places a chest in its container, runs the card counter before it, and passes drawing and closing
 * on to the chest. If no chest is set, the callbacks run at once, inside the call, so a caller
 * that waits for them goes on just the same.
 */
#include "screens/progression/chests/LootboxScene.h"

#include "engine/ui/Label.h"
#include "presentation/animation/UIAnimation.h"
#include "screens/progression/chests/LootboxComponent.h"

FIELDS(LootboxScene, Component, required(m_lootboxContainer), required(m_cardCounterContainer),
       required(m_cardCounter), required(m_cardCounterAnimation), required(m_cardCounterAppearAnimation))

void LootboxScene::Initialize() {
    m_lootbox = nullptr;
    m_cardCounterContainer->SetActive(false);
}

void LootboxScene::SetLootbox(LootboxComponent* lootbox) {
    m_lootbox = lootbox;
    if (!lootbox) return;
    // The parent comes first, because the local position and rotation count from it. The chest is
    // switched on last, when it is already in its place.
    Object& chest = lootbox->GetObject();
    chest.SetParent(m_lootboxContainer);
    chest.SetLocalPosition(Vec3(0));
    chest.SetLocalRotation(Quat(1, 0, 0, 0));
    chest.SetActive(true);
}

void LootboxScene::SetCardsCount(int count) {
    m_cardCounterAnimation->Play(true);
    m_cardCounter->SetText(std::to_string(count));
}

void LootboxScene::ShowCardCounter() {
    m_cardCounterContainer->SetActive(true);
    m_cardCounterAppearAnimation->Play(true);
}

void LootboxScene::HideCardCounter() {
    // The container goes off only when the animation has ended, or the counter would vanish before
    // it could play.
    m_cardCounterAppearAnimation->Play(false, [this] { m_cardCounterContainer->SetActive(false); });
}

void LootboxScene::PlayDrawNextCard(Done onCardOut) {
    if (!m_lootbox) return onCardOut();
    m_lootbox->PlayDrawNextCard(std::move(onCardOut));
}

void LootboxScene::PlayCloseTheBox(Done onClosed) {
    if (!m_lootbox) return onClosed();
    m_lootbox->PlayCloseTheBox(std::move(onClosed));
}
