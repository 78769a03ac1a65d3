/*
 * Sells a chosen share of one good by slider and button, or shows its income while auto-sale is
 * on. Initialize restores the slider and wires the widgets; SetData then fills the labels and
 * switches between the two modes. Taps and slider moves leave as events, and the sale itself is up
 * to the listener. OfferAll borrows the slider and parks its former value in m_ownShare until
 * Update puts it back, a move drops it or Release saves it.
 */
#include "screens/economy/storage/StorageSellWidget.h"

#include "core/IdleNotation.h"
#include "core/LocalizationKeys.h"
#include "core/SessionPrefs.h"
#include "engine/ui/Slider.h"
#include "presentation/ScreenLocker.h"
#include "presentation/sound/AudioSystem.h"
#include "presentation/widgets/BaseToggle.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/economy/storage/MarketBonusWidget.h"
#include "screens/progression/chiefs/Manager20TileView.h"

FIELDS(StorageSellWidget, Component, required(m_itemTierLabel), required(m_itemValueLabel),
       required(m_sellQuantityLabel), required(m_revenueLabel), required(m_sellSlider),
       required(m_sellButton), required(m_autoSellToggle), required(m_autoSellContainer),
       required(m_autoSellLabel), required(m_marketBonusWidget), required(m_noManager), required(m_manager))

namespace {
constexpr const char* kSliderKey = "storageSellSliderValue";
constexpr float SELL_SNAP_THRESHOLD = 0.035f;          // to the right end
constexpr float SELL_SNAP_THRESHOLD_LEFT = 0.0175f;    // to the left one
}    // namespace

void StorageSellWidget::Initialize() {
    m_showHours = false;
    m_widgets.Clear();
    // Set before Listen, so the restored value does not pass through HandleSliderValue. With
    // nothing stored it is 1, the full share.
    m_sellSlider->SetValue(m_sessionPrefs->GetFloat(kSliderKey, 1));
    m_widgets.Listen(m_sellSlider->onChanged, [this](float value) { HandleSliderValue(value); });
    m_sellButton->ResetListener([this] {
        m_audioSystem->PostEvent(AudioEvent::UI_SELLITEMS_CLICK);
        OnSellClicked.Raise();
    });
    m_sellButton->ResetInactiveListener([this] { OnSellInactiveClicked.Raise(); });
    m_autoSellToggle->ResetToggleListener([this](bool isOn) {
        m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
        OnAutoSellClicked.Raise(isOn);
    });
}

// Nobody hits the ends with a finger, and they are what most want.
void StorageSellWidget::HandleSliderValue(float value) {
    // A move drops the parked share, so Update no longer pulls the slider back. Inside the margins
    // the raw value is not reported: 0.01 is set to 0 and 0.97 to 1, while 0.96 is raised as it
    // is.
    m_ownShare.reset();
    if (value > 0 && value < SELL_SNAP_THRESHOLD_LEFT) return m_sellSlider->SetValue(0);
    if (value < 1 && value > 1 - SELL_SNAP_THRESHOLD) return m_sellSlider->SetValue(1);
    OnSliderValueChanged.Raise(value);
}

float StorageSellWidget::SellSliderValue() const { return m_sellSlider->Value(); }

void StorageSellWidget::OfferAll() {
    // A second call keeps the first share: from 0.4 the slider goes to 1 with 0.4 parked, and the
    // next call finds 0.4 again, not 1. It is stored after SetValue because HandleSliderValue
    // clears it.
    const float share = m_ownShare.value_or(m_sellSlider->Value());
    m_sellSlider->SetValue(1);
    m_ownShare = share;
}

// The screen is locked while the sale goes on, and it sells what the slider says at its end.
void StorageSellWidget::Update() {
    if (m_ownShare && !m_screenLocker->IsPointing() && !m_screenLocker->IsScreenLocked())
        m_sellSlider->SetValue(*std::exchange(m_ownShare, std::nullopt));
}

const Object& StorageSellWidget::SellButton() const { return m_sellButton->GetObject(); }

void StorageSellWidget::SetData(const Data& data) {
    m_autoEnabled = data.autoEnabled;
    m_autoSellContainer->SetActive(data.autoSellToggleEnabled);
    m_autoSellToggle->SetToggle(data.autoEnabled);
    m_itemValueLabel->SetText(data.unitValue.ToIdleString2());
    m_itemTierLabel->SetText(LocalizationKeys::GetItemTier(data.itemTier));
    m_marketBonusWidget->Initialize(data.marketBonus);

    m_sellQuantityLabel->SetText(FloatExtensions::ToIdleString(data.sellQuantity));
    m_sellQuantityLabel->GetObject().SetActive(!data.autoEnabled);
    m_autoSellLabel->SetActive(data.autoEnabled);
    m_sellSlider->GetObject().SetActive(!data.autoEnabled);
    m_sellSlider->interactable = !data.autoEnabled;
    // Less than one whole unit cannot be sold: a quantity of 0.8 leaves the button inactive.
    m_sellButton->SetInteractable(!data.autoEnabled && data.sellQuantity >= 1);

    m_revenuePerSecond = data.unitValue * data.miningRate;
    // The dash stays where UpdateRevenueRate returns early, at a rate of 0. That call reads
    // m_autoEnabled and m_revenuePerSecond, so both are set before it.
    m_revenueLabel->SetText(data.autoEnabled ? "-" : data.revenue.ToIdleString());
    UpdateRevenueRate();
}

void StorageSellWidget::SetManager(const std::shared_ptr<Manager20RenderData>& chief,
                                   ResourceLoader& loader) {
    m_manager->ShowOrClear(chief, *m_noManager, loader);
}

void StorageSellWidget::UpdateRevenueRate() {
    if (!m_autoEnabled || m_revenuePerSecond == 0) return;
    // With a unit value of 2 and 3 mined a second, this is 6 a second or 21600 an hour, before
    // formatting.
    if (m_showHours)
        m_revenueLabel->SetKey("#UI_PER_HOUR", {(m_revenuePerSecond * 3600).ToIdleString2()});
    else
        m_revenueLabel->SetKey("#UI_PER_SECOND", {m_revenuePerSecond.ToIdleString2()});
}

void StorageSellWidget::SwitchRate() {
    m_showHours = !m_showHours;
    UpdateRevenueRate();
}

void StorageSellWidget::Release() {
    // While all is offered the slider stands at 1, so the parked share is saved instead, and must
    // be read before the reset.
    m_sessionPrefs->SetFloat(kSliderKey, m_ownShare.value_or(m_sellSlider->Value()));
    m_ownShare.reset();
    m_manager->Shutdown();
    m_widgets.Clear();
}
