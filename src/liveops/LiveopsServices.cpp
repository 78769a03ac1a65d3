/*
 * Puts the classes behind events, offers, season, shop, tasks, tournament and tutorial into the
 * Services container. Nothing is configured here: each call names a type and passes no arguments.
 * Classes that work together find each other through the container, as Injected members do, so a
 * new shared service of this folder needs both its include and its Add call here.
 */
#include "liveops/LiveopsServices.h"

#include "engine/base/Services.h"
#include "liveops/events/EventRewards.h"
#include "liveops/events/EventWheel.h"
#include "liveops/events/TimedEventsController.h"
#include "liveops/offers/OffersDomainController.h"
#include "liveops/season/SeasonDomainController.h"
#include "liveops/shop/PaymentNotices.h"
#include "liveops/shop/PiggyBankController.h"
#include "liveops/shop/RateUsDomainController.h"
#include "liveops/shop/ShopDomainController.h"
#include "liveops/shop/ValorGeneratorDomainController.h"
#include "liveops/tasks/ActionLinkEvents.h"
#include "liveops/tasks/TaskFactory.h"
#include "liveops/tasks/TasksDomainController.h"
#include "liveops/tournament/LeaderboardService.h"
#include "liveops/tournament/TournamentDomainController.h"
#include "liveops/tutorial/FeatureLockController.h"
#include "liveops/tutorial/TutorialDomainController.h"
#include "liveops/tutorial/TutorialStepFactory.h"
#include "liveops/tutorial/TutorialWay.h"

// The calls are in alphabetical order, not in order of need: EventRewards comes before
// OffersDomainController, which it uses. CustomCampaignController has no place here, since each
// one is built for a single campaign from its CampaignDefinition.
void AddLiveopsServices(Services& services) {
    services.Add<ActionLinkEvents>();
    services.Add<EventRewards>();
    services.Add<EventWheel>();
    services.Add<FeatureLockController>();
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
    services.Add<TutorialWay>();
    services.Add<ValorGeneratorDomainController>();
}
