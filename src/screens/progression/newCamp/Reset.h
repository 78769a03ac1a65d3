#pragma once

#include "core/CoroutineController.h"
#include "presentation/ScreenActivity.h"
#include "presentation/View.h"
#include "presentation/ViewOwner.h"

class CampaignDomainController;
class ProfileController;
class TournamentDomainController;
class ViewController;

// The tribe on its way from the old camp to the next slope.
class ResetView : public View {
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

    Injected<CampaignDomainController> m_campaignDC;
    Injected<CoroutineController> m_coroutineController;
    Injected<ProfileController> m_profileController;
    Injected<TournamentDomainController> m_tournamentDC;
    Injected<ViewController> m_viewController;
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
