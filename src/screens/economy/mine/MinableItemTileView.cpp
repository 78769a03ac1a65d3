/*
 * Fills the tile of one ore from the render data it was given, and can refresh the stock text
 * alone afterwards. WireWidgets stores the typed data that UpdateQuantity later relies on.
 */
#include "screens/economy/mine/MinableItemTileView.h"

#include "core/IdleNotation.h"
#include "engine/base/Log.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/economy/mine/MinableItemRenderData.h"

FIELDS(MinableItemTileView, BaseTileView, required(m_titleLabel), required(m_quantityLabel),
       required(m_yieldLabel), required(m_miningRateLabel), optional(m_oreStockIncreasingIcon),
       required(m_choosableFrame), optional(m_yieldBaseColor), optional(m_yieldMainColor))

void MinableItemTileView::WireWidgets() {
    // The cast gives null for missing data as well as for data of another type; both end in the
    // log entry, with no label touched.
    m_data = std::dynamic_pointer_cast<MinableItemRenderData>(m_contextData);
    if (!m_data) return LogError(this, "Invalid render data structure passed to MinableItemTileView");
    // A yield of exactly 0.5 still takes the base colour, 0.51 the main one.
    const Color& color = m_data->yield > 0.5f ? m_yieldMainColor : m_yieldBaseColor;
    m_titleLabel->SetText(m_data->labelString);
    m_yieldLabel->SetText(FloatExtensions::ToPercentage(m_data->yield));
    m_yieldLabel->SetColor(color);
    m_miningRateLabel->GetObject().SetActive(m_data->showMiningRate);
    m_miningRateLabel->SetKey("#UI_PER_SECOND",
                              {FloatExtensions::SmallValuesToIdleString(m_data->miningRate)});
    m_miningRateLabel->SetColor(color);
    if (m_oreStockIncreasingIcon) m_oreStockIncreasingIcon->SetActive(m_data->isOreStockIncrease);
    UpdateQuantity();
    BaseTileView::WireWidgets();
}

void MinableItemTileView::SetChoosable(bool isOn) {
    if (m_button) m_button->SetInteractable(isOn);
    m_choosableFrame->SetActive(isOn);
}

void MinableItemTileView::UpdateQuantity() {
    // The function is called anew each time, so the text follows the stock without new render
    // data.
    if (m_data) m_quantityLabel->SetText(m_data->quantityStringFunc());
}
