/*
 * Decides by three tables what the home screen offers: what each button opens, which widgets are
 * made under which condition, and which popups greet the player for which flag of the visit. Small
 * templates turn a controller or activity class into a plain function that a row can hold, so a
 * new entry is mostly a new row. The methods of the class just search or walk the tables and keep
 * no state. HomeController asks for the widgets while it loads and for the greetings when its
 * intro begins.
 */
#include "screens/home/HomeEntrances.h"

#include "economy/camp/CampaignDomainController.h"
#include "engine/base/FindBy.h"
#include "liveops/tutorial/TutorialDomainController.h"
#include "presentation/ViewTransitionController.h"
#include "screens/economy/expeditions/ExpeditionTeams.h"
#include "screens/home/HomeBuildingPanelController.h"
#include "screens/home/HomeContext.h"
#include "screens/liveops/chat/Chat.h"
#include "screens/liveops/events/home/HomeEventController.h"
#include "screens/liveops/events/start/CampaignStartController.h"
#include "screens/liveops/offers/HomeOffers.h"
#include "screens/liveops/rateUs/RateUs.h"
#include "screens/liveops/season/SeasonPassController.h"
#include "screens/liveops/shop/ShopActivity.h"
#include "screens/liveops/tournament/TournamentActivity.h"
#include "screens/liveops/tutorial/TutorialController.h"
#include "screens/progression/chapters/ChapterInfo.h"
#include "screens/progression/chiefs/ManagerActivity.h"
#include "screens/progression/newCamp/PrestigeController.h"
#include "screens/progression/runes/RoomController.h"
#include "screens/settings/Settings.h"

FIELDS(HomeWidgetController, EntityController)

namespace {
// A popup; a whole screen; a panel that takes the home context.
template <class Controller>
void OpenPopup(Services& services, HomeContext&) {
    // The context goes unused here; it is a parameter so that all three templates fit the one
    // signature of Entrance::enter.
    services.Get<EntityControllerFactory>().Create<Controller>()->Initialize();
}
// A row can name another transition as second template argument; the rows below all take the fade.
template <class Activity, TransitionType transition = TransitionType::Fade>
void EnterScreen(Services& services, HomeContext&) {
    services.Get<ViewTransitionController>().EnterActivity<Activity>(nullptr, transition);
}
template <class Controller>
void ShowPanel(Services&, HomeContext& home) {
    home.BuildingPanelController->ShowPanel<Controller>({});
}

// A bare function pointer is enough, since the functions capture nothing and get all they need as
// arguments.
struct Entrance {
    HomeButton button;
    void (*enter)(Services& services, HomeContext& home);
};
// What each button does: "{HomeButton::Shop, EnterScreen<ShopActivity>}".
const Entrance kEntrances[] = {
    {HomeButton::Shop, EnterScreen<ShopActivity>},
    {HomeButton::Settings, OpenPopup<SettingsController>},
    {HomeButton::Chat, OpenPopup<ChatController>},
    {HomeButton::RateUs, OpenPopup<RateUsController>},
    {HomeButton::Tournament, EnterScreen<TournamentActivity>},
    {HomeButton::Season, ShowPanel<SeasonPassController>},
    {HomeButton::Event, OpenPopup<CampaignStartController>},
    {HomeButton::Rover, OpenPopup<ExpeditionTeamsController>},
    {HomeButton::Managers, EnterScreen<ManagerActivity>},
    {HomeButton::Runes, OpenPopup<RoomPopupController>},
    {HomeButton::Reset, OpenPopup<PrestigeController>},
};

// Creation and condition are kept apart so that an unwanted widget is never created.
struct Widget {
    std::shared_ptr<HomeWidgetController> (*create)(const EntityControllerFactory& factory);
    bool (*isWanted)(Services& services);    // during this visit of the camp
};
bool Always(Services&) { return true; }
bool DuringEvents(Services& services) {
    return services.Get<CampaignDomainController>().CurrentCampaign().CustomCampaign();
}
// Either of the two, completed or disabled, is enough to leave the tutorial out. It is asked when
// the widgets are created, so a tutorial that ends during a visit keeps its widget until the next
// one.
bool DuringTutorial(Services& services) {
    const auto& tutorial = services.Get<TutorialDomainController>();
    return !tutorial.TutorialCompleted() && !tutorial.TutorialDisabled();
}
// Returns the base type, which is what lets different controllers share one column. The class
// named must derive from HomeWidgetController.
template <class Controller>
std::shared_ptr<HomeWidgetController> Create(const EntityControllerFactory& factory) {
    return factory.Create<Controller>();
}
// What stands beside the buttons, in the order in which it greets the player.
const Widget kWidgets[] = {
    {Create<TutorialController>, DuringTutorial},
    {Create<HomeEventController>, DuringEvents},
    {Create<HomeOffersController>, Always},
};

// A popup that greets the player, and tells when it is closed.
struct GreetingPopup {
    void (*open)(Services& services, HomeEntrances::Done onClosed);
    // Points to a member of the visit's data and not to a value; Greetings applies it to the visit
    // it is given.
    bool HomeActivity::TransitionData::*isWanted;
};
// The popup must call onClosed in the end, because the intro of HomeController waits for it before
// it takes the next step.
template <class Controller>
void Greet(Services& services, HomeEntrances::Done onClosed) {
    services.Get<EntityControllerFactory>().Create<Controller>()->Initialize(std::move(onClosed));
}
const std::vector<GreetingPopup> kGreetings = {
    {Greet<ChapterInfoController>, &HomeActivity::TransitionData::showChapterInfo},
};

// Null for a button without a row. IsThere and Enter both rest on this, so a button is in sight
// exactly when it has something to open.
const Entrance* EntranceOf(HomeButton button) { return FindBy(kEntrances, button, &Entrance::button); }
}    // namespace

bool HomeEntrances::IsThere(HomeButton button) { return EntranceOf(button) != nullptr; }

void HomeEntrances::Enter(HomeButton button, Services& services, HomeContext& home) {
    // A button without a row does nothing.
    if (const Entrance* entrance = EntranceOf(button)) entrance->enter(services, home);
}

std::vector<std::shared_ptr<HomeWidgetController>> HomeEntrances::CreateWidgets(Services& services) {
    std::vector<std::shared_ptr<HomeWidgetController>> widgets;
    // Keeps the order of the table. With the tutorial over and no custom campaign, the offers are
    // the one widget made; with the tutorial still open in a custom campaign all three are, the
    // tutorial first.
    for (const Widget& widget : kWidgets)
        if (widget.isWanted(services))
            widgets.push_back(widget.create(services.Get<EntityControllerFactory>()));
    return widgets;
}

std::vector<HomeEntrances::Greeting> HomeEntrances::Greetings(Services& services,
                                                              const HomeActivity::TransitionData& visit) {
    std::vector<Greeting> greetings;
    // The flag is read now and the popup opened later, so the caller may clear its flags once it
    // has the list. The reference to the row stays valid because kGreetings lives as long as the
    // program and isn't changed; the services must outlive the returned functions.
    for (const GreetingPopup& popup : kGreetings)
        if (visit.*popup.isWanted)
            greetings.push_back(
                [&services, &popup](Done onClosed) { popup.open(services, std::move(onClosed)); });
    return greetings;
}
