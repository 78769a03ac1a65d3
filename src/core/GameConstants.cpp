#include "core/GameConstants.h"

#include <algorithm>
#include <cctype>

namespace {
constexpr std::string_view kViews[] = {"AdPosterView",
                                       "AdView",
                                       "AnimatedCurrencyView",
                                       "BeaconView",
                                       "BeaconRefundView",
                                       "BoostersView",
                                       "BoosterPurchaseView",
                                       "BuildingInfoView",
                                       "CampaignStartView",
                                       "CampaignRewardsView",
                                       "CampaignUpgradesView",
                                       "ChapterEndView",
                                       "ChapterInfoView",
                                       "ChapterStartView",
                                       "ChatView",
                                       "CloudSaveFoundView",
                                       "CustomSelectionView",
                                       "DebugPanelView",
                                       "DoubleExpView",
                                       "EulaAcceptView",
                                       "ExceptionView",
                                       "RoverView",
                                       "ExpeditionTeamsView",
                                       "GemsPurchasedView",
                                       "HomeView",
                                       "HomeEventView",
                                       "HomeOffersView",
                                       "IntroView",
                                       "ItemCollectionView",
                                       "LoadingView",
                                       "LootboxShopView",
                                       "LootboxView",
                                       "LootboxOpenView",
                                       "MainMenuView",
                                       "ManagersView",
                                       "Managers20View",
                                       "Managers20FullView",
                                       "Managers20PopupView",
                                       "ManagerAddSlotView",
                                       "ManagersAssigmentView",
                                       "ManagerInfoView",
                                       "ManagerHireView",
                                       "ManagerPromoteView",
                                       "ManagerPromoteFullView",
                                       "ManagerPromoteConfirmView",
                                       "ManagerUpgradeView",
                                       "ManagerUpgradeResultView",
                                       "ManagerLootboxView",
                                       "MessageDialogView",
                                       "MineNavigationView",
                                       "MineView",
                                       "MineStatSelectionView",
                                       "OfferBoostersView",
                                       "OfferBuildingView",
                                       "OfferNoAdsView",
                                       "OfferRedRockPackView",
                                       "OrdersView",
                                       "OrdersSideView",
                                       "PerkPanelView",
                                       "PermanentTreePanelView",
                                       "PiggyBankView",
                                       "ProductionView",
                                       "PrestigeView",
                                       "PrestigeConfirmView",
                                       "RateUsView",
                                       "ResetView",
                                       "RelicInfoView",
                                       "RelicSummaryView",
                                       "RelicPanelView",
                                       "RoomCollectionView",
                                       "RoomView",
                                       "RoomPanelView",
                                       "RoomShopView",
                                       "RecepieSelectionView",
                                       "ShopFullView",
                                       "GemsShopView",
                                       "BuildTreePanelView",
                                       "SettingsView",
                                       "SeasonPassView",
                                       "SeasonPassPurchaseView",
                                       "SlotMachineView",
                                       "StorageView",
                                       "TasksView",
                                       "ToastView",
                                       "TournamentView",
                                       "TransitionFadeView",
                                       "TribeView",
                                       "TutorialView",
                                       "WelcomeBackView",
                                       "WelcomeBackIntroView",
                                       "WorldMapView"};
static_assert(std::size(kViews) == 91);

struct NamedOtherwise {
    std::string_view viewClass, resource;
};
constexpr NamedOtherwise kExceptions[] = {
    {"BeaconRefundView", "ui.beaconResetView"},
    {"RoverView", "ui.expeditionSelectView"},
    {"PermanentTreePanelView", "ui.permanentSkillTreeView"},
    {"ResetView", "ui.chapterResetView"},
    {"GemsShopView", "ui.shopView"},
    {"BuildTreePanelView", "ui.skillTreeView"},
    {"TournamentView", "ui.tournamentFullView"},
};
}    // namespace

std::string GameConstants::GetViewResourceName(std::string_view viewClass) const {
    for (const NamedOtherwise& exception : kExceptions)
        if (exception.viewClass == viewClass) return std::string(exception.resource);
    if (std::ranges::find(kViews, viewClass) == std::end(kViews)) return "";
    std::string name = "ui." + std::string(viewClass);
    name[3] = static_cast<char>(std::tolower(static_cast<unsigned char>(name[3])));
    return name;
}
