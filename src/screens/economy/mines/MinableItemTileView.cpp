/*
 * Fills one ore row from its render data. Name, share and rate are written when Show runs, while
 * the quantity is asked for again at each Update, so the number follows the heap without a new
 * Show.
 */
#include "screens/economy/mines/MinableItemTileView.h"

#include "core/IdleNotation.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/economy/mines/MinableItemRenderData.h"

FIELDS(MinableItemTileView, BaseTileView, required(m_titleLabel), required(m_quantityLabel),
       required(m_yieldLabel), required(m_miningRateLabel), optional(m_oreStockIncreasingIcon),
       required(m_choosableFrame), optional(m_yieldBaseColor), optional(m_yieldMainColor),
       optional(m_heapColor), optional(m_growingHeapColor))

void MinableItemTileView::Show(const MinableItemRenderData& data) {
    // The comparison is strict: two ores with 0.5 each both keep the base colour, while 0.6 gets
    // the main one.
    const Color& color = data.yield > 0.5f ? m_yieldMainColor : m_yieldBaseColor;
    m_titleLabel->SetText(data.labelString);
    m_yieldLabel->SetText(FloatExtensions::ToPercentage(data.yield));
    m_yieldLabel->SetColor(color);
    m_miningRateLabel->GetObject().SetActive(data.showMiningRate);
    m_miningRateLabel->SetKey("#UI_PER_SECOND", {FloatExtensions::SmallValuesToIdleString(data.miningRate)});
    m_miningRateLabel->SetColor(color);
    if (m_oreStockIncreasingIcon) m_oreStockIncreasingIcon->SetActive(data.isOreStockIncrease);
    m_quantityLabel->SetColor(data.isPilingUp ? m_growingHeapColor : m_heapColor);
    UpdateQuantity();
}

void MinableItemTileView::SetChoosable(bool isOn) {
    if (m_button) m_button->SetInteractable(isOn);
    m_choosableFrame->SetActive(isOn);
}

void MinableItemTileView::UpdateQuantity() {
    // Update can come before the row has data; the label then keeps its text, as there is no
    // function to ask.
    if (Data()) m_quantityLabel->SetText(Data()->quantityStringFunc());
}
