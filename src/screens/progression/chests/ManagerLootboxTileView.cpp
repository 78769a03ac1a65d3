/*
 * Shows what a chest holds for certain as counts and what it may hold besides as percentages. Show
 * takes each kind of card in turn, then the Valor and the timer. A container goes dark when its
 * number is 0, so rows without content vanish.
 */
#include "screens/progression/chests/ManagerLootboxTileView.h"

#include "core/TextFormat.h"
#include "presentation/currency/UICurrencyItem.h"
#include "presentation/widgets/UILocalizedText.h"
#include "presentation/widgets/UITimer.h"
#include "screens/progression/chests/LootboxRenderData.h"

FIELDS(ManagerLootboxTileView, BaseTileView, required(m_commonContainer), required(m_commonCountLabel),
       required(m_extraCommonContainer), required(m_extraCommonLabel), required(m_rareContainer),
       required(m_rareCountLabel), required(m_extraRareContainer), required(m_extraRareLabel),
       required(m_valorLabel), required(m_freeTimerContainer), required(m_freeTimer))

namespace {
void ShowCount(Object& container, UILocalizedText& label, int count) {
    container.SetActive(count > 0);
    label.SetText(std::to_string(count));
}
void ShowChance(Object& container, UILocalizedText& label, float chance) {
    // The chance is a fraction: 0.25 is written as "25%". At 0 the row is hidden, though its label
    // is still written.
    container.SetActive(chance > 0);
    label.SetText(FormatNumber(chance * 100, "0") + "%");
}
}    // namespace

void ManagerLootboxTileView::Show(const LootboxRenderData& data) {
    ShowCount(*m_commonContainer, *m_commonCountLabel, data.commonCount);
    ShowChance(*m_extraCommonContainer, *m_extraCommonLabel, data.additionalCommonProbability);
    ShowCount(*m_rareContainer, *m_rareCountLabel, data.rareCount);
    ShowChance(*m_extraRareContainer, *m_extraRareLabel, data.additionalRareProbability);
    UICurrencyItem::SetCurrency(*m_valorLabel, CurrencyType::ValorPerMinutes, data.valorTokensCount);
    // An empty function means that there is no free reset to wait for, so the timer's container
    // stays hidden.
    m_freeTimerContainer->SetActive(static_cast<bool>(data.freeResetInFunc));
    m_freeTimer->Initialize(data.freeResetInFunc);
}
