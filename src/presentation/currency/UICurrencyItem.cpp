/*
 * Fills a picture and a label from a currency and its amount. The rules for both are static, so
 * labels and images outside an item can follow them too; InitItem only adds whether the main
 * campaign is running.
 */
#include "presentation/currency/UICurrencyItem.h"

#include "core/TextFormat.h"
#include "economy/camp/CampaignTables.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(UICurrencyItem, Component, optional(m_cg), required(m_currencyImage), required(m_text),
       optional(m_blueGlowCG), optional(m_redGlowCG))
FIELDS(UICurrencyItemSecondLabel, UICurrencyItem, required(m_secondLabel))

std::string UICurrencyItem::PictureOf(CurrencyType currency, bool isAtEvent) {
    if (currency == CurrencyType::Undefined) return "";
    // At an event ValorToken becomes "tex.currency.ValorTokenEvent"; no other type gets the
    // ending.
    const bool isEventValor = isAtEvent && currency == CurrencyType::ValorToken;
    return "tex.currency." + EnumName(currency) + (isEventValor ? "Event" : "");
}

void UICurrencyItem::InitItem(CurrencyType currency, const BigAmount& quantity) {
    SetCurrency(*m_text, currency, quantity);
    m_currencyImage->SetPicture(PictureOf(currency, !m_tables->IsMain()));
}

void UICurrencyItem::SetCurrency(UILocalizedText& label, CurrencyType currency, const BigAmount& quantity) {
    if (currency != CurrencyType::ValorPerMinutes)
        label.SetText(quantity.ToIdleString());
    else if (quantity > BigAmount(60))
        label.SetKey("#TIME_FORMAT_HOURS_ONLY", {FormatNumber((quantity / BigAmount(60)).ToDouble(), "0.#")});
    else
        label.SetKey("#TIME_FORMAT_MINUTES_ONLY_LONG", {quantity.ToIdleString()});
}

// Hides the base's InitItem and doesn't override it: a call with two arguments through a
// UICurrencyItem leaves the second label as it was.
void UICurrencyItemSecondLabel::InitItem(CurrencyType currency, const BigAmount& quantity,
                                         std::string_view text) {
    UICurrencyItem::InitItem(currency, quantity);
    m_secondLabel->SetText(text);
}
