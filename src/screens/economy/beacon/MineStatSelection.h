#pragma once

#include "economy/mines/MineSetStatModData.h"
#include "presentation/PopupView.h"
#include "presentation/ViewOwner.h"

#include <utility>

// Three cards: what a set of mines can be better at, and by how much.
class MineStatSelectionView : public PopupView {
public:
    int DefaultDepth() const override { return 400; }
    void SetData(std::pair<int, int> mines, const MineSetStatModData& set);

    Event<MineStat> mineStatClicked;

protected:
    void WireWidgets() override;

private:
    UILocalizedText* m_titleLabel = nullptr;
    UILocalizedText* m_miningRateDeltaLabel = nullptr;
    UILocalizedText* m_shippingSpeedDeltaLabel = nullptr;
    UILocalizedText* m_loadCapacityDeltaLabel = nullptr;
    BaseButton* m_miningRateButton = nullptr;
    BaseButton* m_shippingSpeedButton = nullptr;
    BaseButton* m_loadCapacityButton = nullptr;

    HAS_FIELDS(MineStatSelectionView);
};

// Asks which stat of a set of mines shall get better. Whoever asks makes it so.
class MineStatSelectionController : public ViewOwner<MineStatSelectionView> {
public:
    using StatSelected = std::function<void(MineStat)>;
    void Initialize(std::pair<int, int> mines, const MineSetStatModData& set, StatSelected onStatSelected);

private:
    void ShowData(MineStatSelectionView& view) override;

    std::pair<int, int> m_mines;                          // first and last
    const MineSetStatModData* m_statModData = nullptr;    // lives as long as the game
    StatSelected m_mineStatSelected;

    HAS_FIELDS(MineStatSelectionController);
};
