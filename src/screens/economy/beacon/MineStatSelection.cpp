/*
 * Lets the player pick one of three stats for a set of mines and hands the choice to a callback.
 * Initialize stores the range, the set and the callback, then opens the popup; ShowData listens
 * for the choice and fills the view. A click travels from the button through mineStatClicked to
 * the callback, after which the popup closes. Nothing here changes the stat itself.
 */
#include "screens/economy/beacon/MineStatSelection.h"

#include "core/IdleNotation.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/ReadFirst.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(MineStatSelectionView, PopupView, required(m_titleLabel), required(m_miningRateDeltaLabel),
       required(m_shippingSpeedDeltaLabel), required(m_loadCapacityDeltaLabel), required(m_miningRateButton),
       required(m_shippingSpeedButton), required(m_loadCapacityButton))
FIELDS(MineStatSelectionController, EntityController)

void MineStatSelectionView::WireWidgets() {
    PopupView::WireWidgets();
    for (const auto& [button, stat] : {std::pair(m_miningRateButton, MineStat::MiningRate),
                                       std::pair(m_shippingSpeedButton, MineStat::ShippingSpeed),
                                       std::pair(m_loadCapacityButton, MineStat::LoadCapacity)}) {
        // The stat is copied into the callback, since the loop variable is gone long before a
        // click comes.
        ReSetButtonCallback(button, [this, stat = stat] { mineStatClicked.Raise(stat); });
        Object& card = button->GetObject();
        // The check keeps a second wiring of the same card from adding a second ReadFirst.
        if (!card.Get<ReadFirst>()) card.Add<ReadFirst>();    // it spends a token
    }
}

void MineStatSelectionView::SetData(std::pair<int, int> mines, const MineSetStatModData& set) {
    m_titleLabel->SetKey("#MINE_INDEX_RANGE", {mines.first, mines.second});
    for (const auto& [label, stat] : {std::pair(m_miningRateDeltaLabel, MineStat::MiningRate),
                                      std::pair(m_shippingSpeedDeltaLabel, MineStat::ShippingSpeed),
                                      std::pair(m_loadCapacityDeltaLabel, MineStat::LoadCapacity)})
        label->SetText("+" + FloatExtensions::ToPercentage(set.GetStatMultiplierDelta(stat)));
}

void MineStatSelectionController::Initialize(std::pair<int, int> mines, const MineSetStatModData& set,
                                             StatSelected onStatSelected) {
    // ShowData reads these three fields, so they must be set before Open.
    m_mines = mines;
    // Only the address is kept: the set must outlive this controller, and a temporary must not be
    // passed.
    m_statModData = &set;
    m_mineStatSelected = std::move(onStatSelected);
    Open();
}

void MineStatSelectionController::ShowData(MineStatSelectionView& view) {
    m_subscriptions.Listen(view.mineStatClicked, [this](MineStat stat) {
        m_mineStatSelected(stat);
        Shutdown();
    });
    view.SetData(m_mines, *m_statModData);
}
