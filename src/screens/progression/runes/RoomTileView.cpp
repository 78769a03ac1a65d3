/*
 * Fills one tile from the data of a rune, whether it is owned or on offer. The button, the level
 * label and the next value may be absent from a layout, so each is tested before use.
 */
#include "screens/progression/runes/RoomTileView.h"

#include "core/IdleNotation.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/progression/runes/RoomRenderData.h"

FIELDS(RoomTileView, BaseTileView, required(m_nameLabel), required(m_descriptionLabel),
       required(m_levelPlate), optional(m_levelLabel), required(m_statNameLabel), required(m_statValueLabel),
       optional(m_nextStatValueLabel))

void RoomTileView::Show(const RoomRenderData& data) {
    m_nameLabel->SetText(data.nameKey);
    m_descriptionLabel->SetText(data.descriptionKey);
    m_statNameLabel->SetText(data.statNameKey);
    m_statValueLabel->SetText(FloatExtensions::ToBonusString(data.statValue));
    if (m_button) {
        m_button->SetText(idleNotation::Price(data.cost, data.upgradeAvailable));
        // Too little in the wallet leaves the price visible on a button that can't be used; at the
        // top level the button is hidden.
        m_button->SetInteractable(data.upgradeAvailable);
        m_button->GetObject().SetActive(!data.maxLevel);
    }

    m_levelPlate->SetActive(data.unlocked);
    // Levels count from 0, so level 0 is shown as the first and level 4 as the fifth.
    if (m_levelLabel && data.maxLevel)
        m_levelLabel->SetText("#UI_MAX");
    else if (m_levelLabel)
        m_levelLabel->SetKey("#RUNES_LEVEL", {FormatNumber(data.level + 1.0, "00")});
    if (m_nextStatValueLabel) {
        // Only an owned rune below its top level has a next value to compare with.
        m_nextStatValueLabel->GetObject().SetActive(data.unlocked && !data.maxLevel);
        m_nextStatValueLabel->SetText(FloatExtensions::ToBonusString(data.nextStatValue));
    }
}
