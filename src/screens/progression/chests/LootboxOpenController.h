#pragma once

#include "presentation/ViewOwner.h"
#include "screens/progression/chests/LootboxOpenView.h"

class RenderController;

// Leads through the chests: a card a tap, then the Valor, then all of it together, then the next chest.
// Nothing here is won or lost any more, whenever the player skips it or leaves the game.
class LootboxOpenController : public ScreenOwner<LootboxOpenView> {
public:
    struct TransitionData : IActivityTransitionData {
        std::vector<OpenedLootbox> chests;
    };

    void Initialize(EntranceData data);
    void Shutdown() override;
    EntranceData GetActivityEntranceData() const override { return m_data; }

private:
    enum class ViewState { Cards, Valor, Summary };

    void ShowData(LootboxOpenView& view) override;
    void OpenNextLootbox();
    void HandleNextClicked();
    void HandleSkipClicked();
    void ShowSummary();

    Injected<RenderController> m_renderController;
    std::shared_ptr<const TransitionData> m_data;
    size_t m_nextLootbox = 0;
    const OpenedLootbox* m_lootbox = nullptr;    // the one that stands there
    size_t m_nextCard = 0;
    ViewState m_viewState = ViewState::Cards;

    HAS_FIELDS(LootboxOpenController);
};
