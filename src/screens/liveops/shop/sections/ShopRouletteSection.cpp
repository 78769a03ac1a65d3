/*
 * Fills the roulette with its prizes, offers the spin that is due now and runs the end of a turn.
 * Taps on the spin buttons go to the shop's events; the result comes back from outside through
 * Stop, which holds the lock until the strip has finished. SetData may run again and again, and
 * replaces the listener of the chances button each time.
 */
#include "screens/liveops/shop/sections/ShopRouletteSection.h"

#include "presentation/animation/UIAnimation.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UITimer.h"
#include "screens/liveops/shop/ShopFullView.h"
#include "screens/liveops/shop/ShopRenderData.h"
#include "screens/liveops/shop/roulette/ShopRouletteAutoScroll.h"
#include "screens/liveops/shop/roulette/ShopRouletteChances.h"

FIELDS(ShopRouletteSection, ShopSectionView, required(m_rouletteStrip), required(m_wonGlow),
       required(m_chances), required(m_rouletteChancesButton), required(m_rouletteFreeSpinButton),
       required(m_rouletteAdSpinButton), required(m_rouletteGemSpinButton), required(m_rouletteCooldown),
       required(m_rouletteCooldownTimer))

void ShopRouletteSection::WireWidgets(ShopFullView& shop) {
    m_rouletteFreeSpinButton->ResetListener(shop.Tell(shop.onSpinClicked));
    m_rouletteAdSpinButton->ResetListener(shop.Tell(shop.onSpinClicked));
    // While no ad is available the button is not interactable, and a tap on it takes this way: the
    // same event, with the refusing sound.
    m_rouletteAdSpinButton->ResetInactiveListener(shop.Tell(AudioEvent::UI_REFUSED, shop.onSpinClicked));
    m_rouletteGemSpinButton->ResetListener(shop.Tell(shop.onHardSpinClicked));
}

void ShopRouletteSection::SetData(const ShopRenderData& data) {
    using enum ShopRenderData::Spin;
    const ShopRenderData::Roulette& roulette = data.roulette;
    m_rouletteStrip->Initialize(roulette.prizes);
    // The listener keeps its own copy of the prizes, as it may run long after data is gone.
    m_rouletteChancesButton->ResetListener([this, prizes = roulette.prizes] { m_chances->Open(prizes); });
    // nextSpin has one value, so at most one of the three spin buttons is active.
    m_rouletteFreeSpinButton->GetObject().SetActive(roulette.nextSpin == Free);
    m_rouletteAdSpinButton->GetObject().SetActive(roulette.nextSpin == ForAd);
    m_rouletteAdSpinButton->SetInteractable(data.adAvailable);
    m_rouletteGemSpinButton->GetObject().SetActive(roulette.nextSpin == ForGems);
    m_rouletteGemSpinButton->SetText(std::to_string(roulette.gemPrice));
    m_rouletteCooldown->SetActive(roulette.freeSpinIn != nullptr);
    m_rouletteCooldownTimer->Initialize(roulette.freeSpinIn);
}

void ShopRouletteSection::Stop(int prizeIndex, std::function<void()> onStopped) {
    // Held before the strip is told to stop, so that no tap slips in between.
    m_lock.Hold();
    const auto shine = [this, onStopped = std::move(onStopped)] {
        m_wonGlow->GetObject().SetActive(true);
        m_wonGlow->Rewind();
        m_wonGlow->Play(true, [this] { m_wonGlow->GetObject().SetActive(false); });
        // Told as soon as the glow has started, not when it has ended.
        onStopped();
    };
    m_rouletteStrip->Stop(prizeIndex, shine, [this] { m_lock.Release(); });
}

void ShopRouletteSection::Release() {
    m_chances->Close();
    m_rouletteStrip->Dispose();
    ShopSectionView::Release();
}
