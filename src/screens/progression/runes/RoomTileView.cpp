#include "screens/progression/runes/RoomTileView.h"

#include "core/IdleNotation.h"
#include "engine/base/Log.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/progression/runes/RoomRenderData.h"

FIELDS(RoomTileView, BaseTileView, required(m_nameLabel), required(m_descriptionLabel),
       required(m_levelPlate), optional(m_levelLabel), required(m_statNameLabel), required(m_statValueLabel),
       optional(m_nextStatValueLabel))

void RoomTileView::WireWidgets() {
    const auto* room = dynamic_cast<const RoomRenderData*>(ContextData());
    if (!room) return LogError(this, "Invalid render data structure passed to RoomTileView");
    m_nameLabel->SetText(room->nameKey);
    m_descriptionLabel->SetText(room->descriptionKey);
    m_statNameLabel->SetText(room->statNameKey);
    m_statValueLabel->SetText(FloatExtensions::ToBonusString(room->statValue));
    if (m_button) {
        m_button->SetText(room->cost.ToIdleString());
        m_button->SetInteractable(room->upgradeAvailable);
        m_button->GetObject().SetActive(!room->maxLevel);
    }

    m_levelPlate->SetActive(room->unlocked);
    if (m_levelLabel && room->maxLevel)
        m_levelLabel->SetText("#UI_MAX");
    else if (m_levelLabel)
        m_levelLabel->SetKey("#RUNES_LEVEL", {FormatNumber(room->level + 1.0, "00")});
    if (m_nextStatValueLabel) {
        m_nextStatValueLabel->GetObject().SetActive(room->unlocked && !room->maxLevel);
        m_nextStatValueLabel->SetText(FloatExtensions::ToBonusString(room->nextStatValue));
    }
    BaseTileView::WireWidgets();
}
