#pragma once

#include "core/Currency.h"
#include "engine/scene/Component.h"

class CampaignTables;
class CanvasGroup;
class Image;
class UILocalizedText;

// A currency's picture with an amount: in lists, in the shop, and flying.
class UICurrencyItem : public Component {
public:
    void InitItem(CurrencyType currency, const BigAmount& quantity);
    // Minutes of valor are a length of time, everything else an amount.
    static void SetCurrency(UILocalizedText& label, CurrencyType currency, const BigAmount& quantity);
    // Its picture; empty for what has none. Events have Valor of their own.
    static std::string PictureOf(CurrencyType currency, bool isAtEvent = false);

protected:
    CanvasGroup* m_cg = nullptr;    // the whole of it
    Image* m_currencyImage = nullptr;
    UILocalizedText* m_text = nullptr;
    CanvasGroup* m_blueGlowCG = nullptr;
    CanvasGroup* m_redGlowCG = nullptr;

private:
    Injected<CampaignTables> m_tables;

    HAS_FIELDS(UICurrencyItem);
};

class UICurrencyItemSecondLabel : public UICurrencyItem {
public:
    void InitItem(CurrencyType currency, const BigAmount& quantity, std::string_view text);

private:
    UILocalizedText* m_secondLabel = nullptr;

    HAS_FIELDS(UICurrencyItemSecondLabel);
};
