#pragma once

#include "core/CoroutineController.h"
#include "presentation/ScreenActivity.h"
#include "presentation/View.h"
#include "presentation/ViewOwner.h"
#include "screens/progression/newCamp/CampSale.h"

class EarnedExp;
class TournamentDomainController;

// The tribe on its way from the old camp to the next slope.
class ResetView : public View {
public:
    void ShowEarned(const BigAmount& exp);

private:
    EarnedExp* m_earnedExp = nullptr;

    HAS_FIELDS(ResetView);
};

// Sells the camp as soon as the screen is covered, and opens the new one a little later.
class ResetController : public ScreenOwner<ResetView> {
public:
    struct TransitionData : IActivityTransitionData {
        bool premiumReset = false;      // gems for twice the EXP
        bool joinTournament = false;    // with the new camp
    };

    void Initialize(const EntranceData& sale);

private:
    void ShowData(ResetView&) override {}
    void Show(ResetView& view, Done onActive) override;
    void Hide(ResetView& view) override { view.ReleaseAndEvict(); }
    void HandleViewMissing() override { ResetAndLoadHome(); }
    void ResetAndLoadHome();

    Injected<CampSale> m_campSale;
    Injected<CoroutineController> m_coroutineController;
    Injected<TournamentDomainController> m_tournamentDC;
    TransitionData m_sale;

    HAS_FIELDS(ResetController);
};

// Moving day: the camp is sold while the tribe walks to the next slope. Enter it behind a fade.
class ResetActivity : public ScreenActivity<ResetController> {
public:
    using TransitionData = ResetController::TransitionData;

private:
    HAS_FIELDS(ResetActivity);
};
