/*
 * Opens the choice of a stat and reports the pick once, then closes.
 */
#include "screens/economy/beacon/MineStatSelectionController.h"

FIELDS(MineStatSelectionController, EntityController)

void MineStatSelectionController::Initialize(std::pair<int, int> mines, const MineSetStatModData& set,
                                             StatSelected onStatSelected) {
    m_mines = mines;
    m_statModData = &set;
    m_mineStatSelected = std::move(onStatSelected);
    Open();
}

void MineStatSelectionController::ShowData(MineStatSelectionView& view) {
    m_subscriptions.Listen(view.mineStatClicked, [this](MineStat stat) {
        // The callback is a member of this controller, so it is called before Shutdown and not
        // after it.
        m_mineStatSelected(stat);
        Shutdown();
    });
    view.SetData(m_mines, *m_statModData);
}
