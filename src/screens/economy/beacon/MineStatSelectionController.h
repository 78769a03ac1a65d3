#pragma once

#include "presentation/ViewOwner.h"
#include "screens/economy/beacon/MineStatSelectionView.h"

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
