#pragma once

#include "core/AsyncJobTracker.h"
#include "presentation/widgets/ScrollListProvider.h"
#include "screens/progression/chests/LootboxCardView.h"

#include <array>

// All that was in a chest, side by side: the cards come one after the other, the Valor last.
class LootboxSummary : public Component {
public:
    using Done = std::function<void()>;
    void Show(const OpenedLootbox& lootbox, ResourceLoader& loader, const Done& onShown);
    void Clear();

private:
    LootboxCardView* m_managerTileTemplate = nullptr;
    LootboxCardView* m_lastManagerTileTemplate = nullptr;    // of the cards behind the third, if they differ
    UILocalizedText* m_valorCountLabel = nullptr;
    UIAnimation* m_valorAnimation = nullptr;
    float m_itemAnimationTime = 0.1f;    // seconds between two cards

    std::array<ScrollListProvider<LootboxCardView>, 2> m_lists;    // one for each template
    Subscriptions m_coming;                                        // cards

    HAS_FIELDS(LootboxSummary);
};
