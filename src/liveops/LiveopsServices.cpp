#include "liveops/LiveopsServices.h"

#include "engine/base/Services.h"
#include "liveops/ActionLinkEvents.h"
#include "liveops/LeaderboardService.h"
#include "liveops/OffersDomainController.h"
#include "liveops/PaymentNotices.h"
#include "liveops/PiggyBankController.h"
#include "liveops/RateUsDomainController.h"
#include "liveops/SeasonDomainController.h"
#include "liveops/ShopDomainController.h"
#include "liveops/TaskFactory.h"
#include "liveops/TasksDomainController.h"
#include "liveops/TimedEventsController.h"
#include "liveops/TournamentDomainController.h"
#include "liveops/TutorialDomainController.h"
#include "liveops/TutorialStepFactory.h"
#include "liveops/ValorGeneratorDomainController.h"

void AddLiveopsServices(Services& services) {
    services.Add<ActionLinkEvents>();
    services.Add<LeaderboardService>();
    services.Add<OffersDomainController>();
    services.Add<PaymentNotices>();
    services.Add<PiggyBankController>();
    services.Add<RateUsDomainController>();
    services.Add<SeasonDomainController>();
    services.Add<ShopDomainController>();
    services.Add<TaskFactory>();
    services.Add<TasksDomainController>();
    services.Add<TimedEventsController>();
    services.Add<TournamentDomainController>();
    services.Add<TutorialDomainController>();
    services.Add<TutorialStepFactory>();
    services.Add<ValorGeneratorDomainController>();
}
