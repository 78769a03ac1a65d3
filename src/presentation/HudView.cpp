#include "presentation/HudView.h"

#include "core/IdleNotation.h"
#include "presentation/PlayerHUDController.h"
#include "presentation/UIPlayerHud.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"

#include <algorithm>

FIELDS(UIPlayerHud, Component, optional(HomeButton), optional(TitleLabel), optional(GoldCurrencyContainer),
       optional(GoldCurrencyLabel), optional(GoldCurrencyButton), optional(PremiumCurrencyContainer),
       optional(PremiumCurrencyLabel), optional(PremiumCurrencyButton), optional(PrestigeCurrencyContainer),
       optional(PrestigeCurrencyLabel), optional(PrestigeCurrencyButton), optional(ValorCurrencyContainer),
       optional(ValorCurrencyLabel), optional(ValorCurrencyButton), optional(ScienceTokensCurrencyContainer),
       optional(ScienceTokensCurrencyLabel), optional(ScienceTokensCurrencyButton),
       optional(SkillTreeCurrencyContainer), optional(SkillTreeCurrencyLabel),
       optional(SkillTreeCurrencyButton))
FIELDS(HudView, View, optional(m_hudComponent), optional(m_backButton))

namespace {
using Hud = UIPlayerHud;
struct Place {
    CurrencyType currency;
    Object* Hud::*container;
    UILocalizedText* Hud::*label;
    BaseButton* Hud::*button;
};
// The strip, in the order in which it is filled.
constexpr Place kPlaces[] = {
    {CurrencyType::Coins, &Hud::GoldCurrencyContainer, &Hud::GoldCurrencyLabel, &Hud::GoldCurrencyButton},
    {CurrencyType::Premium, &Hud::PremiumCurrencyContainer, &Hud::PremiumCurrencyLabel,
     &Hud::PremiumCurrencyButton},
    {CurrencyType::Prestige, &Hud::PrestigeCurrencyContainer, &Hud::PrestigeCurrencyLabel,
     &Hud::PrestigeCurrencyButton},
    {CurrencyType::ValorToken, &Hud::ValorCurrencyContainer, &Hud::ValorCurrencyLabel,
     &Hud::ValorCurrencyButton},
    {CurrencyType::ScienceToken, &Hud::ScienceTokensCurrencyContainer, &Hud::ScienceTokensCurrencyLabel,
     &Hud::ScienceTokensCurrencyButton},
    {CurrencyType::SkillToken, &Hud::SkillTreeCurrencyContainer, &Hud::SkillTreeCurrencyLabel,
     &Hud::SkillTreeCurrencyButton},
};
constexpr auto kCurrencies = [] {
    std::array<CurrencyType, std::size(kPlaces)> currencies{};
    std::ranges::transform(kPlaces, currencies.begin(), &Place::currency);
    return currencies;
}();

size_t PlaceOf(CurrencyType currency) {
    return std::ranges::find(kPlaces, currency, &Place::currency) - std::begin(kPlaces);
}
}    // namespace

std::span<const CurrencyType> HudView::SupportedCurrencies() { return kCurrencies; }

void HudView::WireWidgets() {
    View::WireWidgets();
    ReSetButtonCallback(m_backButton, [this] { OnBackClick(); });
    for (size_t i = 0; m_hudComponent && i < std::size(kPlaces); ++i) {
        ReSetButtonCallback(m_hudComponent->*kPlaces[i].button,
                            [this, i] { OnHUDCurrencyClick(kPlaces[i].currency); });
        m_counters[i] = UILabelCounterBigAmount(m_hudComponent->*kPlaces[i].label);
        m_counters[i].SetStringFormatter(idleNotation::Held);
    }
    m_playerHUDController->RegisterPlayerHUD(*this);
}

void HudView::OnBackClick() {
    View::OnBackClick();
    onBackButtonClicked.Raise();
}

void HudView::OnHUDCurrencyClick(CurrencyType currency) {
    m_audioSystem->PostEvent(AudioEvent::UI_CURRENCY_BUTTON);
    onHUDCurrencyClicked.Raise(currency, ClassName());
}

void HudView::SetCurrency(CurrencyType currency, const BigAmount& amount) {
    if (const size_t place = PlaceOf(currency); place < m_counters.size())
        m_counters[place].SetInitialCounterValue(amount);
}

Object* HudView::GetContainerForCurrency(CurrencyType currency) const {
    const size_t place = PlaceOf(currency);
    return m_hudComponent && place < std::size(kPlaces) ? m_hudComponent->*kPlaces[place].container : nullptr;
}

void HudView::CurrencyEnabled(CurrencyType currency, bool enabled) {
    if (Object* container = GetContainerForCurrency(currency)) container->SetActive(enabled);
}

void HudView::SetTitle(std::string_view text) {
    if (m_hudComponent && m_hudComponent->TitleLabel) m_hudComponent->TitleLabel->SetText(text);
}

void HudView::OnRelease() {
    View::OnRelease();
    m_counters = {};
    m_playerHUDController->UnregisterPlayerHUD(*this);
}
