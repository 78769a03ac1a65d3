#pragma once

#include "presentation/ViewOwner.h"
#include "screens/progression/newCamp/PrestigeConfirmView.h"

class GameConstants;
class InventoryDomainController;
class PrestigeRewardCalculator;
class TimedEventsController;
class ToastController;
class TournamentDomainController;
class ViewEventController;

// Asks once more before the camp is sold, and says what it brings now. Its callbacks say what a yes means:
// SellCamp, or another way that ends with Shutdown. A no closes it.
class PrestigeConfirmController : public ViewOwner<PrestigeConfirmView> {
public:
    // One way to say yes: for the usual reward, or for the double one, which takes gems.
    void Initialize(bool premiumReset, Done onConfirm);
    // Both side by side. Without enough gems it stays open.
    void Initialize(Done onConfirm, Done onDouble);
    void AskToSell(bool premiumReset);    // one way, which sells

    // Behind a fade, which takes this popup along. The new camp then joins the tournament if it shall.
    void SellCamp(bool premiumReset, bool joinTournament = false);

    void Shutdown() override { Shutdown(true); }
    void Shutdown(bool immediate);

private:
    void ShowData(PrestigeConfirmView& view) override;
    void Hide(PrestigeConfirmView& view) override;
    void HandleBackClicked() override { Shutdown(false); }
    void ShowReward();
    void HandleDoubleClicked();

    Injected<GameConstants> m_gameConstants;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<PrestigeRewardCalculator> m_prestigeController;
    Injected<TimedEventsController> m_timedEventsController;
    Injected<ToastController> m_toastController;
    Injected<TournamentDomainController> m_tournamentDC;
    Injected<ViewEventController> m_viewEventController;

    bool m_premiumReset = false;
    Done m_onConfirmCallback;
    Done m_onDoubleCallback;    // none if there is one way alone
    bool m_isClosedAtOnce = true;

    HAS_FIELDS(PrestigeConfirmController);
};
