#pragma once

#include "presentation/ViewOwner.h"
#include "screens/progression/newCamp/PrestigeConfirmView.h"

class GameConstants;
class InventoryDomainController;
class PrestigeRewardCalculator;
class ToastController;
class TournamentDomainController;

// Asks once more before the camp is sold. Its callbacks say what a yes means: SellCamp, or another way that
// ends with Shutdown. A no closes it.
class PrestigeConfirmController : public ViewOwner<PrestigeConfirmView> {
public:
    // One way to say yes.
    void Initialize(int64_t reward, Done onConfirm);
    // Two: the second one pays gems for twice as much. Without enough of them it stays open.
    void Initialize(int64_t reward, int64_t doubleReward, Done onConfirm, Done onDouble);
    void AskToSell(bool premiumReset);    // one way, which sells

    // Behind a fade, which takes this popup along. The new camp then joins the tournament if it shall.
    void SellCamp(bool premiumReset, bool joinTournament = false);

    void Shutdown() override { Shutdown(true); }
    void Shutdown(bool immediate);

private:
    void ShowData(PrestigeConfirmView& view) override;
    void Hide(PrestigeConfirmView& view) override;
    void HandleBackClicked() override { Shutdown(false); }
    void HandleDoubleClicked();

    Injected<GameConstants> m_gameConstants;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<PrestigeRewardCalculator> m_prestigeController;
    Injected<ToastController> m_toastController;
    Injected<TournamentDomainController> m_tournamentDC;

    int64_t m_reward = 0;
    std::optional<int64_t> m_doubleReward;
    Done m_onConfirmCallback, m_onDoubleCallback;
    bool m_isClosedAtOnce = true;

    HAS_FIELDS(PrestigeConfirmController);
};
