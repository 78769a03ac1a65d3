#pragma once

#include "core/Currency.h"
#include "presentation/View.h"
#include "presentation/widgets/UILabelCounter.h"

#include <span>
#include <vector>

class PlayerHUDController;
class UIPlayerHud;

// A view with a way back and, perhaps, the strip of currencies, which the PlayerHUDController keeps up to
// date.
class HudView : public View {
public:
    // In the order in which the strip is filled.
    static std::span<const CurrencyType> SupportedCurrencies();

    Event<> onBackButtonClicked;
    Event<CurrencyType, std::string_view> onHUDCurrencyClicked;    // and the name of the view's class

    // Nothing for those without a place in the strip.
    void SetCurrency(CurrencyType currency, const BigAmount& amount);
    void AnimateCurrency(CurrencyType currency, const BigAmount& amount) { SetCurrency(currency, amount); }
    void CurrencyEnabled(CurrencyType currency, bool enabled);
    Object* GetContainerForCurrency(CurrencyType currency) const;
    void SetTitle(std::string_view text);

protected:
    void WireWidgets() override;
    void OnBackClick() override;
    void OnRelease() override;
    virtual void OnHUDCurrencyClick(CurrencyType currency);

    UIPlayerHud* m_hudComponent = nullptr;
    BaseButton* m_backButton = nullptr;

private:
    Injected<PlayerHUDController> m_playerHUDController;
    std::vector<UILabelCounterBigAmount> m_counters;    // one for each place of the strip

    HAS_FIELDS(HudView);
};
