/*
 * Fills the service container with what the screens need, in a single pass without conditions. Two
 * kinds of things go in: controllers and helpers under their own type, and for render data the
 * nested Factory, so that code which needs render data asks for the factory and not for the data.
 * What is added here is fetched by the same type, as the developers' panel is with
 * Get<DebugPanelController>(). The many headers are needed because a nested Factory can only be
 * named once its outer class is fully defined; a forward declaration would not do.
 */
#include "screens/ScreenServices.h"

#include "engine/base/Services.h"
#include "screens/developer/DebugPanelController.h"
#include "screens/developer/DeveloperCommands.h"
#include "screens/economy/ad/AdPosterController.h"
#include "screens/economy/beacon/BeaconRenderData.h"
#include "screens/economy/boost/BoosterPurchaseRenderData.h"
#include "screens/economy/boost/BoosterWidgetRenderData.h"
#include "screens/economy/boost/BoostersRenderData.h"
#include "screens/economy/buildings/BuildingInfoRenderData.h"
#include "screens/economy/buildings/BuildingShopTileRenderData.h"
#include "screens/economy/items/ItemRenderData.h"
#include "screens/economy/mine/MinableItemRenderData.h"
#include "screens/economy/mine/MinePreviewRenderData.h"
#include "screens/economy/mine/MineRenderData.h"
#include "screens/economy/orders/OrderDesk.h"
#include "screens/economy/orders/OrdersViewRenderData.h"
#include "screens/economy/production/ItemProducerRenderData.h"
#include "screens/economy/production/RecipeSelectionRenderData.h"
#include "screens/economy/storage/StorageRenderData.h"
#include "screens/economy/tribe/TribeViewRenderData.h"
#include "screens/economy/welcomeBack/WelcomeBackController.h"
#include "screens/economy/welcomeBack/WelcomeBackRenderData.h"
#include "screens/home/HomeButtonsRenderData.h"
#include "screens/home/SiteNote.h"
#include "screens/home/cloud/CloudSaveController.h"
#include "screens/home/hint/HintController.h"
#include "screens/liveops/events/home/HomeEventRenderData.h"
#include "screens/liveops/events/start/CampaignStartRenderData.h"
#include "screens/liveops/events/upgrades/CampaignUpgradesRenderData.h"
#include "screens/liveops/events/wheel/SlotMachineRenderData.h"
#include "screens/liveops/guidance/ActionLinkExecutionController.h"
#include "screens/liveops/guidance/TutorialStepRenderData.h"
#include "screens/liveops/offers/OfferControllerProvider.h"
#include "screens/liveops/offers/OfferDetailedRenderData.h"
#include "screens/liveops/offers/OfferRenderData.h"
#include "screens/liveops/piggyBank/CommonHomeWidgetsController.h"
#include "screens/liveops/purchase/GemsPurchasedController.h"
#include "screens/liveops/season/SeasonRenderData.h"
#include "screens/liveops/shop/PremiumCurrencyShopItemRenderData.h"
#include "screens/liveops/shop/ShopRenderData.h"
#include "screens/liveops/tournament/TournamentViewRenderData.h"
#include "screens/progression/chapters/ChapterEndRenderData.h"
#include "screens/progression/chapters/ChapterInfoRenderData.h"
#include "screens/progression/chests/LootboxOpener.h"
#include "screens/progression/chests/LootboxRenderData.h"
#include "screens/progression/chiefs/Manager20RenderData.h"
#include "screens/progression/chiefs/ManagerDoor.h"
#include "screens/progression/chiefs/Managers20ViewRenderData.h"
#include "screens/progression/expeditions/ExpeditionRenderData.h"
#include "screens/progression/newCamp/PrestigeViewRenderData.h"
#include "screens/progression/oldChiefs/ManagerRenderData.h"
#include "screens/progression/perks/PerkRenderData.h"
#include "screens/progression/relics/RelicRenderData.h"
#include "screens/progression/runes/RoomRenderData.h"
#include "screens/progression/skillTree/SkillRenderData.h"
#include "screens/progression/worldMap/WorldMapRenderData.h"
#include "screens/settings/SettingsViewRenderData.h"

// Callers need only the small header, which forward-declares Services, and so are spared the
// headers above. A new screen service needs its header included there and a line here. No line
// passes arguments or looks at a result, so nothing here tunes a service: whatever it needs it has
// to get by itself, as DebugPanelController does with its Injected fields. EulaAcceptController is
// not in the list, because EntityControllerFactory creates it whenever it is wanted.
void AddScreenServices(Services& services) {
    services.Add<ActionLinkExecutionController>();
    services.Add<AdPosterController>();
    // The type argument is the Factory, not BeaconRenderData. Adding the outer class instead would
    // put it under another type, and a request for the factory would not match it.
    services.Add<BeaconRenderData::Factory>();
    services.Add<BoosterPurchaseRenderData::Factory>();
    services.Add<BoostersRenderData::Factory>();
    services.Add<BoosterWidgetRenderData::Factory>();
    services.Add<BuildingInfoRenderData::Factory>();
    services.Add<BuildingShopTileRenderData::Factory>();
    services.Add<CampaignStartRenderData::Factory>();
    services.Add<CampaignUpgradesRenderData::Factory>();
    services.Add<ChapterEndRenderData::Factory>();
    services.Add<ChapterInfoRenderData::Factory>();
    services.Add<CloudSaveController>();
    services.Add<CommonHomeWidgetsController>();
    // The single panel of the run. Both the five fingers and the command "open DebugPanel" open
    // this one, so it has to be in the container before that command is taken.
    services.Add<DebugPanelController>();
    // The panel depends on this one: it asks it which buttons to lock and hands it each command
    // that is clicked. Whoever removes it has to remove the panel too.
    services.Add<DeveloperCommands>();
    services.Add<ExpeditionRenderData::Factory>();
    // No header above bears this name, so it comes in by way of another one. The same holds for
    // further types below, such as ItemProductionProcessRenderData, PiggyBankRenderData and
    // RecipeMaterialRenderData. Before an include is dropped because its own name is not used
    // here, check which of these types it brings along.
    services.Add<GemsPurchasedNotices>();
    services.Add<HintController>();
    services.Add<HomeButtonsRenderData::Factory>();
    services.Add<HomeEventRenderData::Factory>();
    services.Add<ItemProducerRenderData::Factory>();
    services.Add<ItemProductionProcessRenderData::Factory>();
    services.Add<ItemRenderData::Factory>();
    services.Add<LootboxOpener>();
    services.Add<LootboxRenderData::Factory>();
    services.Add<Manager20RenderData::Factory>();
    services.Add<ManagerDoor>();
    services.Add<ManagerRenderData::Factory>();
    services.Add<Managers20ViewRenderData::Factory>();
    services.Add<MinableItemRenderData::Factory>();
    services.Add<MinePreviewRenderData::Factory>();
    services.Add<MineUpgradeableVectorRenderData::Factory>();
    // Goes in under its own type, like the controllers, although its name speaks of providing
    // them: whoever wants it asks for the provider itself, not for a nested Factory.
    services.Add<OfferControllerProvider>();
    services.Add<OfferDetailedRenderData::Factory>();
    services.Add<OfferRenderData::Factory>();
    services.Add<OrderDesk>();
    services.Add<OrderRenderData::Factory>();
    services.Add<OrdersViewRenderData::Factory>();
    services.Add<PerkViewRenderData::Factory>();
    services.Add<PiggyBankRenderData::Factory>();
    services.Add<PremiumCurrencyShopItemRenderData::Factory>();
    services.Add<PrestigeViewRenderData::Factory>();
    services.Add<RecipeMaterialRenderData::Factory>();
    services.Add<RecipeRenderData::Factory>();
    services.Add<RecipeSelectionRenderData::Factory>();
    services.Add<SeasonRenderData::Factory>();
    services.Add<SettingsViewRenderData::Factory>();
    services.Add<ShopRenderData::Factory>();
    services.Add<SiteNote>();
    services.Add<RelicRenderData::Factory>();
    services.Add<RoomRenderData::Factory>();
    services.Add<RoomViewRenderData::Factory>();
    services.Add<SettingsViewRenderData::Factory>();
    services.Add<SkillRenderData::Factory>();
    services.Add<SlotMachineRenderData::Factory>();
    services.Add<StorageItemRenderData::Factory>();
    services.Add<StorageRenderData::Factory>();
    services.Add<TournamentViewRenderData::Factory>();
    services.Add<TribeViewRenderData::Factory>();
    services.Add<TutorialStepRenderData::Factory>();
    services.Add<WelcomeBackController>();
    services.Add<WelcomeBackRenderData::Factory>();
    // The factory for the world map's render data. The map's own components, such as
    // WorldMapComponent and its banners, belong to a scene object and are not added here.
    services.Add<WorldMapRenderData::Factory>();
}
