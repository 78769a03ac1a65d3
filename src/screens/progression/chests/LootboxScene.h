#pragma once

#include "engine/scene/Component.h"

#include <functional>

class Label;
class LootboxComponent;
class UIAnimation;

// The stone ring on which chests land. The counter before it says how many cards are still inside.
class LootboxScene : public Component {
public:
    using Done = std::function<void()>;

    void Initialize();                             // nothing has landed yet
    void SetLootbox(LootboxComponent* lootbox);    // lets it fall; none: the ring is empty
    void SetCardsCount(int count);
    void ShowCardCounter();
    void HideCardCounter();

    // Without a chest everything is out, and shut, at once.
    void PlayDrawNextCard(Done onCardOut);
    void PlayCloseTheBox(Done onClosed);

private:
    Object* m_lootboxContainer = nullptr;
    Object* m_cardCounterContainer = nullptr;
    Label* m_cardCounter = nullptr;
    UIAnimation* m_cardCounterAnimation = nullptr;
    UIAnimation* m_cardCounterAppearAnimation = nullptr;
    LootboxComponent* m_lootbox = nullptr;    // the view's, which takes it away again

    HAS_FIELDS(LootboxScene);
};
