#pragma once

#include "data/InventoryDomainController.h"
#include "economy/boosts/TimedEffect.h"

class GameConstants;

// While it runs, every five spins of the event's roulette bring a science token.
class RedRockSpinCounterBonus : public TimedEffect {
public:
    static constexpr int bonusEverySpins = 5;

    float Duration() const override { return 900; }

    int Counter() const { return m_bonusSpinCounter; }    // spins since the last token
    int BonusInSpins() const { return bonusEverySpins - m_bonusSpinCounter; }
    bool BonusReady() const { return m_bonusSpinCounter >= bonusEverySpins; }
    Currency ClaimBonus();    // the caller puts it into the wallet
    void SetCounts(int counter) { m_bonusSpinCounter = counter; }

protected:
    void OnStarted() override;
    void OnStopped(DateTime) override { m_subscriptions.Clear(); }

private:
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<GameConstants> m_gameConstants;
    int m_bonusSpinCounter = 0;
    Subscriptions m_subscriptions;
};
