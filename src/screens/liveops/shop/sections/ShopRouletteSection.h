#pragma once

#include "presentation/ScreenLocker.h"
#include "screens/liveops/shop/sections/ShopSectionView.h"

class BaseButton;
class ShopRouletteAutoScroll;
class ShopRouletteChances;
class UIAnimation;
class UITimer;

// The roulette's strip, and the one way in which it can be spun now.
class ShopRouletteSection : public ShopSectionView {
public:
    void WireWidgets(ShopFullView& shop) override;
    void Release() override;

    void Stop(int prizeIndex, std::function<void()> onStopped);

protected:
    void OnSwitchOff() override { m_lock.Release(); }    // what covers the shop wants taps

private:
    void SetData(const ShopRenderData& data) override;

    ShopRouletteAutoScroll* m_rouletteStrip = nullptr;
    UIAnimation* m_wonGlow = nullptr;
    ShopRouletteChances* m_chances = nullptr;    // over the whole shop
    BaseButton* m_rouletteChancesButton = nullptr;
    BaseButton* m_rouletteFreeSpinButton = nullptr;
    BaseButton* m_rouletteAdSpinButton = nullptr;
    BaseButton* m_rouletteGemSpinButton = nullptr;
    Object* m_rouletteCooldown = nullptr;
    UITimer* m_rouletteCooldownTimer = nullptr;

    ScreenLock m_lock;    // while it turns

    HAS_FIELDS(ShopRouletteSection);
};
