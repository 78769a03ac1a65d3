/*
 * Lets scripts open and close the camp's panels by name. Each row of the table pairs a command and
 * its help text with a function, and except for "open Home" these all go through one gate, which
 * finds the home controller and runs the deed on its context. The answer is a string: empty once
 * the deed was run, otherwise a sentence that tells what stood in the way. The templates turn a
 * map object type or a panel class into such a function, so that a plain panel needs no lambda of
 * its own.
 */
#include "economy/camp/CampaignDomainController.h"
#include "liveops/season/SeasonDomainController.h"
#include "presentation/ControllerController.h"
#include "scene/map/MapLayout.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/economy/boosts/BoostersController.h"
#include "screens/economy/orders/OrdersSide.h"
#include "screens/home/HomeBuildingPanelController.h"
#include "screens/home/HomeContext.h"
#include "screens/home/HomeController.h"
#include "screens/home/HomeMapCustomSelectionController.h"
#include "screens/home/MapPickers.h"
#include "screens/liveops/season/SeasonPassController.h"
#include "screens/progression/perks/Perks.h"
#include "screens/progression/runes/RoomController.h"

#include <functional>

// The camp and its panels, for scripts.

namespace {
using Deed = std::function<void(HomeContext& home, int id)>;

// The panels need the map.
std::string AtHome(Services& game, const Deed& deed, int id = 0) {
    // Both tests are needed: the controller is there before its map has loaded, and its context
    // may be touched only once the pointer is known not to be null.
    HomeController* home = game.Get<ControllerController>().GetController<HomeController>();
    if (!home || !home->Context().Map) return "the camp isn't on the screen";
    deed(home->Context(), id);
    return "";
}

// The lambda can use the type without a capture because a template argument is a constant.
template <MapObjectType type>
std::string OpenPanelCommand(Services& game) {
    return AtHome(game,
                  [](HomeContext& home, int) { home.BuildingPanelController->ShowPanel({type}, false); });
}

// The id goes through AtHome and comes back to the lambda as its second argument: 12 for a mine
// shows {Mine, 12}. It isn't checked here.
template <MapObjectType type>
std::string OpenPanelOfCommand(Services& game, int id) {
    return AtHome(
        game,
        [](HomeContext& home, int which) {
            home.BuildingPanelController->ShowPanel({type, which}, false);
        },
        id);
}

// Shares its name with the template above. The compiler tells them apart by what stands in the
// angle brackets: a value of MapObjectType there, a class here.
template <class Panel>
std::string OpenPanelOfCommand(Services& game) {    // one that nothing on the map leads to
    return AtHome(game, [](HomeContext& home, int) { home.BuildingPanelController->ShowPanel<Panel>({}); });
}

// With tier 3 this shows the panel of {ChapterObject, 3}. The optional is tested and not the
// number, so tier 0 counts as given too.
std::string OpenOrdersCommand(Services& game, std::optional<int> tier) {
    if (tier) return OpenPanelOfCommand<MapObjectType::ChapterObject>(game, *tier);
    return AtHome(game, [](HomeContext& home, int) { home.BuildingPanelController->ShowOrdersView(); });
}

const DeveloperCommand kCommands[] = {
    {"close Panel", "the open panel of the camp, as a tap beside it does",
     [](Services& game) {
         return AtHome(game, [](HomeContext& home, int) { home.BuildingPanelController->HidePanel(); });
     }},
    {"open Home", "the camp", OpenScreen<HomeActivity>},
    {"open Storage", "the panel of the storage", OpenPanelCommand<MapObjectType::Storage>},
    {"open Refinery", "the panel of the smelter", OpenPanelCommand<MapObjectType::Refinery>},
    {"open Constructor", "the panel of the workshop", OpenPanelCommand<MapObjectType::Constructor>},
    {"open Beacon", "the panel of the beacon", OpenPanelCommand<MapObjectType::Beacon>},
    {"open BuildTree", "the plans of the Bonfire", OpenPanelCommand<MapObjectType::Bonfire>},
    {"open Orders", "the orders of a tier, or the current ones", OpenOrdersCommand},
    {"open Tribe", "the tribe's board",
     [](Services& game) {
         return AtHome(game, [](HomeContext& home, int) {
             home.BuildingPanelController->ShowPanel(MainMenuToggleType::Relics);
         });
     }},
    {"open OrdersSide", "the orders behind it",
     [](Services& game) {
         return AtHome(game, [](HomeContext& home, int) {
             home.BuildingPanelController->ShowPanel<OrdersSideController>({});
         });
     }},
    {"open Boosters", "every kind of boost",
     [](Services& game) {
         // This one is created by the factory and gets the whole context, instead of going through
         // the panel controller. Capturing game by reference is fine, since AtHome runs the deed
         // before it returns.
         return AtHome(game, [&game](HomeContext& home, int) {
             game.Get<EntityControllerFactory>().Create<BoostersController>()->Initialize(home);
         });
     }},
    {"open Mine", "the panel of a mine, which is bought if need be", OpenPanelOfCommand<MapObjectType::Mine>},
    {"open Season", "the panel of the season",
     [](Services& game) -> std::string {
         // Asked before AtHome, so without a season the answer is this one, whatever screen is
         // open. The lambda spells out its return type because a literal and a std::string are
         // both returned.
         if (!game.Get<SeasonDomainController>().CurrentSeason()) return "there is no season now";
         return AtHome(game, [](HomeContext& home, int) {
             home.BuildingPanelController->ShowPanel<SeasonPassController>({});
         });
     }},
    {"open Perks", "the perks", OpenPanelOfCommand<PerkController>},
    {"open RoomPanel", "the runes", OpenPanelOfCommand<RoomPanelController>},
    {"open CustomSelection", "asks for something on the map",
     [](Services& game) {
         return AtHome(game, [](HomeContext& home, int) {
             // The empty callback drops whatever is picked; the command is there for the asking
             // itself.
             home.CustomSelectionController->StartCustomSelection(
                 std::make_shared<MapObjectPicker>(home, "#SKILLTREE_SELECT_MINE_BOOST"), [](const auto&) {});
         });
     }},
};
}    // namespace
