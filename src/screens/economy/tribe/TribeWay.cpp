/*
 * Ties each way of the board to the function that opens its panel or screen. LeadsAnywhere and
 * Follow both search the one table, so they can't disagree about whether a way exists.
 */
#include "screens/economy/tribe/TribeWay.h"

#include "engine/base/FindBy.h"
#include "presentation/ViewTransitionController.h"
#include "screens/economy/beacon/BeaconController.h"
#include "screens/economy/orders/OrdersSide.h"
#include "screens/home/HomeBuildingPanelController.h"
#include "screens/home/HomeContext.h"
#include "screens/home/HomeController.h"
#include "screens/liveops/season/SeasonPassController.h"
#include "screens/liveops/shop/ShopActivity.h"
#include "screens/progression/chiefs/ManagerActivity.h"
#include "screens/progression/perks/Perks.h"
#include "screens/progression/relics/Relics.h"
#include "screens/progression/runes/RoomController.h"
#include "screens/progression/trees/PermanentTree.h"

namespace {
// The second parameter is unused and is there to fit Way::follow, so that panels and screens can
// share one table.
template <class Panel>
void OpenPanel(HomeContext& home, ViewTransitionController&) {
    home.BuildingPanelController->ShowPanel<Panel>({});
}

template <class Screen>
void EnterScreen(HomeContext& home, ViewTransitionController& screens) {
    // The place is the same for whichever screen is entered, so the shop too leads back to Relics.
    home.HomeController->SelectMenuPlaceOnReopen(MainMenuToggleType::Relics);    // back to the board
    screens.EnterActivity<Screen>();
}

struct Way {
    TribeWay to;
    void (*follow)(HomeContext& home, ViewTransitionController& screens);
};
// Rows are found by their way and not by position, so their order is free: Shop stands last here
// but fifth among the buttons.
const Way kWays[] = {
    {TribeWay::Orders, OpenPanel<OrdersSideController>},
    {TribeWay::Chiefs, EnterScreen<ManagerActivity>},
    {TribeWay::Perks, OpenPanel<PerkController>},
    {TribeWay::Beacon, OpenPanel<BeaconController>},
    {TribeWay::Runes, OpenPanel<RoomPanelController>},
    {TribeWay::Relics, EnterScreen<RelicActivity>},
    {TribeWay::SkillTree, EnterScreen<PermanentTreeActivity>},
    {TribeWay::SeasonPass, OpenPanel<SeasonPassController>},
    {TribeWay::Shop, EnterScreen<ShopActivity>},
};

const Way* Find(TribeWay way) { return FindBy(kWays, way, &Way::to); }
}    // namespace

bool LeadsAnywhere(TribeWay way) { return Find(way) != nullptr; }

void Follow(TribeWay to, HomeContext& home, ViewTransitionController& screens) {
    // A way without a row is passed over in silence.
    if (const Way* way = Find(to)) way->follow(home, screens);
}
