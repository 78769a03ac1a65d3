#include "presentation/currency/UICurrencyItem.h"

#include "core/TextFormat.h"
#include "economy/camp/CampaignTables.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "presentation/currency/EventValorTint.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(UICurrencyItem, Component, optional(m_cg), required(m_currencyImage), required(m_text),
       optional(m_blueGlowCG), optional(m_redGlowCG), optional(m_valorEventSprite))
FIELDS(UICurrencyItemSecondLabel, UICurrencyItem, required(m_secondLabel))

std::string UICurrencyItem::PictureOf(CurrencyType currency) {
    if (currency == CurrencyType::Undefined) return "";
    return "tex.currency." + EnumName(currency);
}

void UICurrencyItem::InitItem(CurrencyType currency, const BigAmount& quantity) {
    SetCurrency(*m_text, currency, quantity);
    const bool isEventValor = currency == CurrencyType::ValorToken && !m_tables->IsMain();
    const bool hasOwnPicture = isEventValor && !m_valorEventSprite.name.empty();
    m_currencyImage->SetPicture(hasOwnPicture ? m_valorEventSprite.name : PictureOf(currency));
    m_currencyImage->color = isEventValor && !hasOwnPicture ? EventValorTint::k_eventTint : Color{};
}

void UICurrencyItem::SetCurrency(UILocalizedText& label, CurrencyType currency, const BigAmount& quantity) {
    if (currency != CurrencyType::ValorPerMinutes)
        label.SetText(quantity.ToIdleString());
    else if (quantity > BigAmount(60))
        label.SetKey("#TIME_FORMAT_HOURS_ONLY", {FormatNumber((quantity / BigAmount(60)).ToDouble(), "0.#")});
    else
        label.SetKey("#TIME_FORMAT_MINUTES_ONLY_LONG", {quantity.ToIdleString()});
}

void UICurrencyItemSecondLabel::InitItem(CurrencyType currency, const BigAmount& quantity,
                                         std::string_view text) {
    UICurrencyItem::InitItem(currency, quantity);
    m_secondLabel->SetText(text);
}
