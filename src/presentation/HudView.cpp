/*
 * Fills the strip of currency counters from one table and turns taps on it into events.
 * WireWidgets walks the table, gives each place its button callback and its counter, and then
 * registers the view with the PlayerHUDController, which sends amounts back through SetCurrency. A
 * currency's row in the table is also its index in m_counters, so both are looked up through
 * PlaceOf. A view without a strip has no counters, and setting or enabling a currency on it does
 * nothing. OnRelease takes the view off the controller's list again.
 */
#include "presentation/HudView.h"

#include "core/IdleNotation.h"
#include "presentation/PlayerHUDController.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"

#include <algorithm>
#include <array>

// The strip with the player's currencies. Each may be missing.
class UIPlayerHud : public Component {
public:
    BaseButton* HomeButton = nullptr;
    UILocalizedText* TitleLabel = nullptr;

    Object* GoldCurrencyContainer = nullptr;
    UILocalizedText* GoldCurrencyLabel = nullptr;
    BaseButton* GoldCurrencyButton = nullptr;

    Object* PremiumCurrencyContainer = nullptr;
    UILocalizedText* PremiumCurrencyLabel = nullptr;
    BaseButton* PremiumCurrencyButton = nullptr;

    Object* PrestigeCurrencyContainer = nullptr;
    UILocalizedText* PrestigeCurrencyLabel = nullptr;
    BaseButton* PrestigeCurrencyButton = nullptr;

    Object* ValorCurrencyContainer = nullptr;
    UILocalizedText* ValorCurrencyLabel = nullptr;
    BaseButton* ValorCurrencyButton = nullptr;

    Object* ScienceTokensCurrencyContainer = nullptr;
    UILocalizedText* ScienceTokensCurrencyLabel = nullptr;
    BaseButton* ScienceTokensCurrencyButton = nullptr;

    Object* SkillTreeCurrencyContainer = nullptr;
    UILocalizedText* SkillTreeCurrencyLabel = nullptr;
    BaseButton* SkillTreeCurrencyButton = nullptr;

private:
    HAS_FIELDS(UIPlayerHud);
};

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
// Ties a currency to its three widgets by pointers to members, so one table serves every strip: a
// widget is looked up only when a row meets a real strip, as in m_hudComponent->*place.label.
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
// Built from kPlaces at compile time, so the list that SupportedCurrencies hands out can't differ
// from the table in length or order.
constexpr auto kCurrencies = [] {
    std::array<CurrencyType, std::size(kPlaces)> currencies{};
    std::ranges::transform(kPlaces, currencies.begin(), &Place::currency);
    return currencies;
}();

// Gives the row of a currency: Prestige is 2. One without a row gives 6, the size of the table,
// because find then stops at the end. Callers must check the result before they index with it.
size_t PlaceOf(CurrencyType currency) {
    return std::ranges::find(kPlaces, currency, &Place::currency) - std::begin(kPlaces);
}
}    // namespace

// The span looks into a constant with static lifetime, so a caller may keep it.
std::span<const CurrencyType> HudView::SupportedCurrencies() { return kCurrencies; }

void HudView::WireWidgets() {
    View::WireWidgets();
    ReSetButtonCallback(m_backButton, [this] { OnBackClick(); });
    // Wiring again must not append a second set, since a counter's index has to equal its row in
    // kPlaces.
    m_counters.clear();
    for (const Place& place : kPlaces) {
        // m_counters then stays empty, which is how SetCurrency notices that there is no strip.
        if (!m_hudComponent) break;
        // The callback may keep a reference to the row, since kPlaces outlives every view.
        ReSetButtonCallback(m_hudComponent->*place.button,
                            [this, &place] { OnHUDCurrencyClick(place.currency); });
        // A counter is added even where the label is missing. Skipping one would shift all later
        // counters away from their rows.
        m_counters.emplace_back(m_hudComponent->*place.label).SetStringFormatter(idleNotation::Held);
    }
    // Has to come last: registering calls SetCurrency for every place at once, and an amount whose
    // counter doesn't exist yet would be dropped.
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
    // One check for two cases: a currency without a place (6 is not below 6) and a view without a
    // strip (nothing is below 0).
    if (const size_t place = PlaceOf(currency); place < m_counters.size())
        m_counters[place].SetInitialCounterValue(amount);
}

Object* HudView::GetContainerForCurrency(CurrencyType currency) const {
    const size_t place = PlaceOf(currency);
    // Null has three causes: no strip, no row for the currency, or a strip that lacks this
    // container. Callers have to expect it even for a supported currency.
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
    m_counters.clear();
    m_playerHUDController->UnregisterPlayerHUD(*this);
}
