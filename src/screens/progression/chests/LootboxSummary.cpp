/*
 * Lays out a chest's cards as tiles, lets them appear one after the other, and plays the Valor
 * animation when the last has reported. onShown is called after that. The waiting routines are
 * held in m_coming, so that Clear can stop them.
 */
#include "screens/progression/chests/LootboxSummary.h"

#include "engine/scene/Scene.h"
#include "presentation/animation/UIAnimation.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(LootboxSummary, Component, required(m_managerTileTemplate), optional(m_lastManagerTileTemplate),
       required(m_valorCountLabel), required(m_valorAnimation), optional(m_itemAnimationTime))

void LootboxSummary::Show(const OpenedLootbox& lootbox, ResourceLoader& loader, const Done& onShown) {
    Clear();
    GetObject().SetActive(true);
    m_valorAnimation->Rewind();
    m_valorCountLabel->SetText(lootbox.valorTokens.ToIdleString());

    const int count = static_cast<int>(lootbox.cards.size());
    const AsyncJobTracker cardsShown(count, [this, onShown] { m_valorAnimation->Play(true, onShown); });
    // With a second template the first list takes three at most: five cards make 3 and 2, two
    // cards 2 and 0.
    const int first = m_lastManagerTileTemplate ? std::min(count, 3) : count;
    const auto fill = [&](int offset) {
        return [&, offset](LootboxCardView& tile, int index) {
            // index begins at 0 in each list. The second card of the second list is 3 + 1 = 4, and
            // waits four times m_itemAnimationTime.
            const int place = offset + index;
            tile.SetCard(lootbox.cards[place], loader);
            tile.Animation().Rewind();
            m_coming.Hold(GetScene()
                              .Run([&tile, wait = static_cast<float>(place) * m_itemAnimationTime,
                                    onCardShown = cardsShown.Success()]() -> Routine {
                                  co_await Seconds{{wait}};
                                  tile.Animation().Play(true, onCardShown);
                              })
                              .Slot());
        };
    };
    m_lists[0].Initialize(m_managerTileTemplate, first, fill(0));
    if (m_lastManagerTileTemplate)
        m_lists[1].Initialize(m_lastManagerTileTemplate, count - first, fill(first));
}

void LootboxSummary::Clear() {
    // The routines go first, as they hold references to the tiles that the lists give up next.
    m_coming.Clear();
    for (auto& list : m_lists) list.Shutdown();
    GetObject().SetActive(false);
}
