/*
 * Shows a mine's number with its income, or a locked text, and a button to it.
 */
#include "screens/economy/mines/MinePreviewView.h"

#include "core/IdleNotation.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(MinePreviewView, Component, required(m_nameLabel), required(m_rateLabel), required(m_focusButton))

void MinePreviewView::Initialize(const MinePreviewRenderData& data) {
    m_nameLabel->SetKey("#MINE_INDEX", {data.mineId});
    m_rateLabel->SetText(data.unlocked ? FloatExtensions::SmallValuesToIdleString(data.income)
                                       : "#MESSAGE_LOCKED");
    // Both values are copied, as the click comes long after the data reference has ended.
    m_focusButton->ResetListener([onClick = data.onClick, mineId = data.mineId] { onClick(mineId); });
}
