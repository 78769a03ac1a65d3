/*
 * Describes what analytics is told, with one small struct for each kind of event. Nearly all are
 * aggregates, filled in braces in the order of their fields: if two fields of the same type change
 * places, callers still compile but send swapped values. LootboxOpenedEvent alone has a
 * constructor, since it turns counts into a list.
 */
#pragma once

#include "core/ABTests.h"
#include "core/AdLocationId.h"
#include "core/BigAmount.h"
#include "core/Currency.h"
#include "core/HexCoord.h"
#include "core/ItemType.h"
#include "engine/base/OrderedMap.h"

#include <string>
#include <vector>

// What the player did or what happened to the game, told to analytics:
//     m_telemetry->SendObject(HardCurrencySpendEvent{HardCurrencySpendEvent::Items::Roulette, price});

enum class CampaignType;
// Declared without their values, which is enough for a field. The underlying type of such an enum
// is int, and the full definition has to agree with it.
enum class ManagerRarity;
enum class ManagerType;
enum class ProfileExceptionType;
enum class RoomType;

struct AdRevenueEvent {
    AdLocationId locationId;
    std::string networkName;
    double revenue;
    std::string adUnitIdentifier;
    std::string adFormat;
};

struct AdServedEvent {
    AdLocationId locationId;
    std::string result;
};

struct CampSellEvent {
    int64_t expReward;    // prestige points
    bool isGoalReached;
    BigAmount campValue;
};

struct FunnelStep {
    int step;
    std::string stepId;
};

struct HardCurrencyReceivedEvent {
    NESTED_ENUM(HardCurrencySource, AREAORDER, DAILYORDER, ALLDAILYORDERS, REWARDEDADS, BUILDINGIAP,
                BOOSTERIAP, GEMSIAP, GEMSIAPBONUS, REWARDEDNOADS, ROULETTE)
    HardCurrencySource source;
    BigAmount value;
};

struct HardCurrencySpendEvent {
    NESTED_ENUM(Items, Undefined, CampX2, HeroSlot, RefineryBooster, ProductionBooster, OrcBooster, Lootbox1,
                Lootbox2, DailyOrdersRefresh, Roulette, Valor0, Valor1, Valor2, SpinToken0, SpinToken1,
                SpinToken2)
    Items item;
    BigAmount price;
};

struct InAppPurchaseEvent {    // paid and granted
    std::string productId;
    // An amount in the currency whose code follows, so neither field means much without the other.
    double localPrice;
    std::string isoCurrencyCode;
};

struct LiveOpsEnterEvent {
    CampaignType campaignType;
};

struct LiveOpsTierReachedEvent {
    int newTier;
};

struct LootboxOpenedEvent {
    NESTED_ENUM(LootboxAcquisitionType, FREE, REWARDEDAD, REWARDEDNOADS, GEMS)

    LootboxOpenedEvent(LootboxAcquisitionType acquisitionType, int lootboxId,
                       const OrderedMap<int, int>& managerCounts, BigAmount valorTokens)
        : acquisitionType(acquisitionType), lootboxId(lootboxId), valorTokens(valorTokens) {
        // Repeats each id as often as it was counted: 2 of id 3 and 1 of id 7 become 3, 3, 7. A
        // count of 0 adds nothing; a negative one must not occur, as it would turn into a huge
        // unsigned size.
        for (const auto& [id, count] : managerCounts) managerIds.insert(managerIds.end(), count, id);
    }

    LootboxAcquisitionType acquisitionType;
    int lootboxId;
    std::vector<int> managerIds;    // one for each card
    BigAmount valorTokens;
};

struct ManagerPromotedEvent {
    int id;
    int fromLevel;
    int toLevel;
    ManagerType managerType;
    ManagerRarity managerRarity;
    int duplicatesSpend;
    BigAmount valorSpend;
};

struct NextChapterEvent {
    int newAreaIndex;    // counts from 0
};

struct OrderCompletedEvent {
    int id;
    ItemType itemType;
    // Finished text rather than a number: whoever sends the record has formatted it already.
    std::string countAsIdleString;
};

struct ProfileIOErrorEvent {
    ProfileExceptionType type;
    std::string message;
};

struct ProfileLoadedEvent {
    BigAmount premium;
    BigAmount valor;
    BigAmount exp;
    int duplicates;    // spare manager cards
};

struct RemoteConfigLoadedEvent {
    ABTestId activeTest;
    ABTestGroupId groupId;
};

struct RouletteRewardReceivedEvent {
    Currency reward;
};

struct SeasonShopPurchaseEvent {
    int price;
    std::string purchaseType;
};

struct SuccessfulCloudLoadEvent {
    bool isForcedOnLogin;
};

struct SuccessfulCloudLoginEvent {
    bool isSilent;
};

// Carries no data: the type alone tells what happened.
struct TournamentJoinedEvent {};

struct TournamentRewardClaimedEvent {
    int rank;
    // A score of 3.2e15 is told as 15, without its leading digits.
    int64_t campValueExponent;    // power of ten of the player's score
};

struct TreeNodePurchaseEvent {
    // The coordinate serves as the id, so a node that is moved in its tree counts as another one.
    HexCoord id;
    int price;
    std::string nodeType;
    std::string treeType;
};

struct UpgradeRuneEvent {
    RoomType type;
    int newLevel;
    BigAmount upgradeCost;
};
