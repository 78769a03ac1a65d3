/*
 * Shows a market bonus as arrows up or down, with an optional coloured factor such as "x1.5".
 */
#include "screens/economy/storage/MarketBonusWidget.h"

#include "core/TextFormat.h"
#include "engine/ui/Graphic.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(MarketBonusWidget, Component, required(m_arrowsUp), required(m_arrowsDown), optional(m_bonusLabel),
       optional(ColorUp1), optional(ColorUp2))

void MarketBonusWidget::Initialize(float marketBonus) {
    const float b = marketBonus;
    // The bounds lie between whole factors: 2 gives one arrow, 3 two, 4 one again but in ColorUp2,
    // 5 two and 6 three. From 0.9 to 1.1 there is none, and the widget hides.
    const bool up[] = {b > 1.1f, b > 4.1f || (b > 2.1f && b < 3.9f), b > 5.1f};
    const bool down[] = {b < 0.9f, b < 0.5f};
    for (size_t i = 0; i < std::size(up); ++i) {
        m_arrowsUp[i]->color = b > 3.5f ? ColorUp2 : ColorUp1;
        m_arrowsUp[i]->GetObject().SetActive(up[i]);
    }
    // 0.8 lights one arrow down, 0.4 both.
    for (size_t i = 0; i < std::size(down); ++i) m_arrowsDown[i]->SetActive(down[i]);
    const bool isOther = up[0] || down[0];
    GetObject().SetActive(isOther);    // beside others it takes no room without an arrow
    if (!m_bonusLabel) return;
    m_bonusLabel->GetObject().SetActive(isOther);
    const std::string_view colour = b < 1 ? "#E10000" : "#0D8D00";
    m_bonusLabel->SetText("<color=" + std::string(colour) + ">x" + FormatNumber(b, "0.##") + "</color>");
}
