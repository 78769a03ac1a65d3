/*
 * Translates the game's telemetry records into calls on AnalyticsServices, choosing which service
 * hears of each, under what name and with which parameters. Initialize registers the record types:
 * some have a Handle overload, the plainer ones a lambda in ListenToPlainRecords. SendCustomEvent,
 * SendAccrual and SendPayment fix the shape of events, income and spending. ChapterId and the
 * campaign checks read the controllers at the moment a record is handled. Steps that may go out
 * only once leave a mark in LocalPrefs.
 */
#include "services/online/AnalyticsTelemetryHandler.h"

#include "core/LocalPrefs.h"
#include "core/LocalizationManager.h"
#include "core/ManagerKinds.h"
#include "core/TelemetryRecords.h"
#include "data/GameDataDomainController.h"
#include "data/definitions/RoomDefinition.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/CampaignTables.h"
#include "engine/base/Log.h"
#include "liveops/events/CampaignEvents.h"
#include "liveops/events/TimedEventsController.h"
#include "liveops/tutorial/TutorialDomainController.h"
#include "services/ads/AdService.h"
#include "services/saves/ProfileExceptionType.h"

namespace {
// Amounts go out as 32-bit numbers, so 5,000,000,000 is sent as 2,147,483,647. The cap has to come
// before the cast, which would otherwise lose the upper bits. There is no lower limit.
Json Whole(const BigAmount& amount) {
    return Json(static_cast<int>(std::min<int64_t>(amount.ToInt64(), INT32_MAX)));
}
}    // namespace

// Handle is called directly here, so the step goes out even if Initialize hasn't registered its
// listeners yet. openedByLink must be filled in before this call, since it is read here and not
// watched.
void AnalyticsTelemetryHandler::ItitializeMMPOnly() {
    m_services->Call(AnalyticsService::Attribution, "start");
    m_services->Call(AnalyticsService::Attribution, "sngLogin");
    m_services->Call(AnalyticsService::Analytics, "start");
    // The campaign is checked first: in an event campaign IsFirstTime would spend its mark with
    // nothing sent.
    if (IsMainCampaign() && IsFirstTime("ATH_BeforeCMPSent")) Handle(FunnelStep{-10, "BeforeCMP"});
    if (!m_services->openedByLink.empty()) OnAttributionLinkResolved(m_services->openedByLink);
}

void AnalyticsTelemetryHandler::OnAttributionLinkResolved(const std::string& deepLink) {
    LogInfo(this, "The game was opened by the link {}", deepLink);
    if (deepLink == "customWaterfall") m_adService->SetCustomWaterfall();
}

void AnalyticsTelemetryHandler::Initialize() {
    Listen<FunnelStep>();
    Listen<AdRevenueEvent>();
    Listen<NextChapterEvent>();
    Listen<OrderCompletedEvent>();
    Listen<ManagerPromotedEvent>();
    Listen<LootboxOpenedEvent>();
    Listen<HardCurrencyReceivedEvent>();
    Listen<HardCurrencySpendEvent>();
    ListenToPlainRecords();
    if (IsMainCampaign() && IsFirstTime("ATH_AfterCMPSent")) Handle(FunnelStep{-9, "AfterCMP"});
    m_services->Call(AnalyticsService::SocialNetwork, "activateApp");
}

// Those that become a line or two.
void AnalyticsTelemetryHandler::ListenToPlainRecords() {
    RegisterTypeHandler<AdServedEvent>([this](const AdServedEvent&) {
        constexpr const char* kCount = "AnalyticsTelemetryHandler.TotalRVWatched";
        m_localPrefs->SetInt(kCount, m_localPrefs->GetInt(kCount, 0) + 1, true);
        m_services->Call(AnalyticsService::Attribution, "af_ad_view_reward");
    });
    RegisterTypeHandler<CampSellEvent>([this](const CampSellEvent& sold) {
        // The same name serves as the event and as the source of the EXP, so the two can be
        // matched in reports. A sale that gives no EXP sends the event without an accrual.
        const char* name = sold.isGoalReached ? "NewChapter" : "CampReset";
        SendCustomEvent(name, Json::Object({{"EXPReward", sold.expReward}, {"EventChapterId", ChapterId()}}));
        if (sold.expReward > 0) SendAccrual("EXP", sold.expReward, name, Accrual::Earned);
    });
    RegisterTypeHandler<TreeNodePurchaseEvent>([this](const TreeNodePurchaseEvent& node) {
        // Nodes bought in event campaigns are left out, which is why the campaign type below can
        // be a constant.
        if (!IsMainCampaign()) return;
        SendCustomEvent("TreeResearch", Json::Object({{"Node", node.id.ToString()},
                                                      {"CampaignType", EnumName(CampaignType::Main)},
                                                      {"Price", node.price},
                                                      {"NodeType", node.nodeType},
                                                      {"TreeType", node.treeType}}));
    });
    RegisterTypeHandler<UpgradeRuneEvent>([this](const UpgradeRuneEvent& room) {
        SendCustomEvent("RuneUpgrade",
                        Json::Object({{"RuneType", EnumName(room.type)}, {"RuneLevel", room.newLevel}}));
        SendPayment(EnumName(room.type), "Rune", Json::Object({{"EXP", Whole(room.upgradeCost)}}));
    });
    RegisterTypeHandler<InAppPurchaseEvent>([this](const InAppPurchaseEvent& bought) {
        // The price reported is 78 percent of the local price, so 10.00 becomes 7.80. It stays in
        // the currency named by isoCurrencyCode; nothing is converted.
        constexpr double kAfterTaxesAndFees = 0.78;
        m_services->Call(AnalyticsService::SocialNetwork, "purchase",
                         Json::Object({{"price", bought.localPrice * kAfterTaxesAndFees},
                                       {"numItems", 1},
                                       {"contentType", "stub_type_iap"},
                                       {"contentId", bought.productId},
                                       {"currency", bought.isoCurrencyCode},
                                       {"description", "stub_description"}}));
    });
    RegisterTypeHandler<RouletteRewardReceivedEvent>([this](const RouletteRewardReceivedEvent& won) {
        if (won.reward.type == CurrencyType::ValorToken)
            SendAccrual("Valor", won.reward.quantity, "ROULETTE", Accrual::Earned);
    });
    RegisterTypeHandler<SeasonShopPurchaseEvent>([this](const SeasonShopPurchaseEvent& bought) {
        SendCustomEvent("SeasonShopPurchase",
                        Json::Object({{"Price", bought.price}, {"PurchaseType", bought.purchaseType}}));
    });
    RegisterTypeHandler<ProfileLoadedEvent>([this](const ProfileLoadedEvent& profile) {
        m_services->Call(AnalyticsService::Analytics, "currentBalance",
                         Json::Object({{"EXP", Whole(profile.exp)},
                                       {"Valor", Whole(profile.valor)},
                                       {"ManagerCards", profile.duplicates},
                                       {"Gems", Whole(profile.premium)}}));
    });
    RegisterTypeHandler<ProfileIOErrorEvent>([this](const ProfileIOErrorEvent& failure) {
        SendCustomEvent("ProfileIO", Json::Object({{"ErrorType", EnumName(failure.type)},
                                                   {"ErrorMessage", failure.message}}));
    });
    RegisterTypeHandler<RemoteConfigLoadedEvent>([this](const RemoteConfigLoadedEvent& config) {
        // The property belongs to this one test, so a config with another active test sends
        // nothing. Within the test, a group other than the two named is reported as "n/a".
        if (config.activeTest != ABTestId::TRIBE_MENU) return;
        const char* group = config.groupId == ABTestGroupId::CONTROL_GROUP ? "Ctrl / Chapters"
                            : config.groupId == ABTestGroupId::VARIANT_A   ? "A / Tribe Menu"
                                                                           : "n/a";
        m_services->Call(AnalyticsService::Analytics, "userProperty",
                         Json::Object({{"fb_tribe_menu", group}}));
    });
    RegisterTypeHandler<TournamentJoinedEvent>(
        [this](const TournamentJoinedEvent&) { SendCustomEvent("TournamentJoined"); });
    RegisterTypeHandler<TournamentRewardClaimedEvent>([this](const TournamentRewardClaimedEvent& claimed) {
        SendCustomEvent(
            "TournamentRewardClaimed",
            Json::Object({{"Rank", claimed.rank}, {"CampValueExponent", claimed.campValueExponent}}));
    });
    RegisterTypeHandler<SuccessfulCloudLoginEvent>([this](const SuccessfulCloudLoginEvent& login) {
        SendCustomEvent("SuccessfulCloudLogin", Json::Object({{"isSilent", login.isSilent}}));
    });
    RegisterTypeHandler<SuccessfulCloudLoadEvent>([this](const SuccessfulCloudLoadEvent& load) {
        SendCustomEvent("SuccessfulCloudLoad", Json::Object({{"isForced", load.isForcedOnLogin}}));
    });
    RegisterTypeHandler<LiveOpsEnterEvent>([this](const LiveOpsEnterEvent& entered) {
        // The campaign comes from the record here, while the tier event below asks for the current
        // one; the chapter is the current campaign's in both.
        SendCustomEvent("LiveOpsEnter", Json::Object({{"CampaignType", CampaignText(entered.campaignType)},
                                                      {"EventChapterId", ChapterId()}}));
    });
    RegisterTypeHandler<LiveOpsTierReachedEvent>([this](const LiveOpsTierReachedEvent& reached) {
        SendCustomEvent("LiveOpsTierReached", Json::Object({{"NewTier", reached.newTier},
                                                            {"CampaignType", CurrentCampaignText()},
                                                            {"EventChapterId", ChapterId()}}));
    });
}

// Funnel steps are renumbered for the report. BeforeCMP and AfterCMP are known by stepId alone and
// go out as -1 and 1; the -10 and -9 they are created with are not sent. An ordinary step gets 2
// added, so step 0 becomes 2, right after AfterCMP, and step 5 becomes 7.
void AnalyticsTelemetryHandler::Handle(const FunnelStep& step) {
    const auto send = [this](int shown) {
        m_services->Call(AnalyticsService::Analytics, "tutorial", Json::Object({{"step", shown}}));
    };
    if (step.stepId == "BeforeCMP") return send(-1);
    if (step.stepId == "AfterCMP") return send(1);
    send(step.step + 2);
    if (step.stepId == "Foundry_Build" && IsFirstTime("ATH.MMP_Foundry_Build_Sent"))
        m_services->Call(AnalyticsService::Attribution, "Tutorial_Foundry_Build");
    // -2 stands for the finished tutorial. It follows the step's own number, and comes again with
    // each later ordinary step handled while TutorialCompleted holds.
    if (m_tutorialDC->TutorialCompleted()) send(-2);
}

// One paid ad becomes five calls. PlatformAnalytics gets the same impression under two names,
// Attribution little more than the money, and Analytics two events of its own. The currency is
// fixed as USD, which fits AdInfo, where revenue is in dollars.
void AnalyticsTelemetryHandler::Handle(const AdRevenueEvent& ad) {
    const Json impression = Json::Object({{"ad_platform", "local"},
                                          {"ad_source", ad.networkName},
                                          {"ad_unit_name", ad.adUnitIdentifier},
                                          {"ad_format", ad.adFormat},
                                          {"value", ad.revenue},
                                          {"currency", "USD"}});
    m_services->Call(AnalyticsService::PlatformAnalytics, "ad_impression", impression);
    m_services->Call(AnalyticsService::PlatformAnalytics, "ad_impression_custom", impression);
    m_services->Call(AnalyticsService::Attribution, "adRevenue",
                     Json::Object({{"platform", "local"}, {"currency", "USD"}, {"revenue", ad.revenue}}));
    m_services->Call(AnalyticsService::Analytics, "adImpression",
                     Json::Object({{"network", ad.networkName},
                                   {"revenue", ad.revenue},
                                   {"unit", ad.adUnitIdentifier},
                                   {"placement", EnumName(ad.locationId)}}));
    // Unit is the placement here, while unit in adImpression is the ad unit's identifier.
    SendCustomEvent("AdImpressionWChapter", Json::Object({{"EventChapterId", ChapterId()},
                                                          {"Revenue", ad.revenue},
                                                          {"Unit", EnumName(ad.locationId)},
                                                          {"CampaignType", CurrentCampaignText()}}));
}

void AnalyticsTelemetryHandler::Handle(const NextChapterEvent& chapter) {
    // Two numbers come from one index. With newAreaIndex 4 the chapter is 5 for chapterId and
    // level, but the name is af_camp_3; index 1 gives chapter 2 and af_camp_0.
    const int chapterId = chapter.newAreaIndex + 1;
    m_services->Call(AnalyticsService::Analytics, "userProperty", Json::Object({{"chapterId", chapterId}}));
    m_services->Call(AnalyticsService::Analytics, "levelUp", Json::Object({{"level", chapterId}}));
    // Nobody plays the first chapter, so reports begin with the second.
    const std::string name = "af_camp_" + std::to_string(chapter.newAreaIndex - 1);
    m_services->Call(AnalyticsService::Attribution, name);
    SendCustomEvent(name);
}

void AnalyticsTelemetryHandler::Handle(const OrderCompletedEvent& order) {
    if (!IsMainCampaign()) return;
    // The lookup may find nothing; then the enum name stands in for the localized one. English is
    // asked for whatever the player's language is, so one item keeps one name in the reports.
    const ItemDefinition* item = m_tables->Item(order.itemType);
    SendCustomEvent(
        "MissionOrderCompleted",
        Json::Object({{"OrderId", order.id + 1},
                      {"ItemName", item ? m_localizationManager->Localize(item->nameKey, Language::English)
                                        : EnumName(order.itemType)},
                      {"ItemCountIdle", order.countAsIdleString},
                      {"EventChapterId", ChapterId()},
                      {"CampaignType", EnumName(CampaignType::Main)}}));
}

void AnalyticsTelemetryHandler::Handle(const ManagerPromotedEvent& manager) {
    // A promotion that took no duplicate cards is not reported at all, even if it cost valor.
    if (!IsMainCampaign() || manager.duplicatesSpend <= 0) return;
    // Stars run three ahead of the level: toLevel 2 is sent as 5. The payment and the event both
    // use this number, so they agree.
    const int stars = manager.toLevel + 3;
    Json resources = Json::Object({{"ManagerCards", manager.duplicatesSpend}});
    if (manager.valorSpend > 0) resources["Valor"] = Whole(manager.valorSpend);
    SendPayment("Manager_ " + std::to_string(manager.id), "Stars_" + std::to_string(stars),
                std::move(resources));
    SendCustomEvent("ChiefPromoted", Json::Object({{"ChiefId", manager.id},
                                                   {"ToStars", stars},
                                                   {"EventChapterId", ChapterId()},
                                                   {"CampaignType", EnumName(CampaignType::Main)}}));
}

void AnalyticsTelemetryHandler::Handle(const LootboxOpenedEvent& chest) {
    using Type = LootboxOpenedEvent::LootboxAcquisitionType;
    const std::string source = "Lootbox_" + std::to_string(chest.lootboxId);
    SendCustomEvent("LootboxOpen", Json::Object({{"LootboxName", source},
                                                 {"AcquisitionType", EnumName(chest.acquisitionType)},
                                                 {"EventChapterId", ChapterId()}}));
    // FREE and REWARDEDNOADS chests count as earned; every other way of getting one marks its
    // valor and cards as bought.
    const bool isFree = chest.acquisitionType == Type::FREE || chest.acquisitionType == Type::REWARDEDNOADS;
    const Accrual kind = isFree ? Accrual::Earned : Accrual::Bought;
    SendAccrual("Valor", chest.valorTokens, source, kind);
    SendAccrual("ManagerCards", static_cast<int64_t>(chest.managerIds.size()), source, kind);
}

void AnalyticsTelemetryHandler::Handle(const HardCurrencyReceivedEvent& received) {
    using Source = HardCurrencyReceivedEvent::HardCurrencySource;
    // This is a range over the enum's order, both ends included. Moving a source, or adding one
    // between REWARDEDADS and GEMSIAP, changes what counts as bought.
    const bool isBought = received.source >= Source::REWARDEDADS && received.source <= Source::GEMSIAP;
    SendAccrual("Gems", received.value, EnumName(received.source),
                isBought ? Accrual::Bought : Accrual::Earned);
}

// Reports what the gems were spent on, with one name for the main campaign and another for events.
// An item without a row in the table is still sent, with the kind "N/A".
void AnalyticsTelemetryHandler::Handle(const HardCurrencySpendEvent& spent) {
    using Items = HardCurrencySpendEvent::Items;
    struct Kind {
        Items item;
        const char *inMainCampaign, *inEvents;
        int valor = 0;    // that comes with it in the main campaign
    };
    // Each item has one row, and the loop below counts on that: it doesn't stop at a match, so a
    // second row would overwrite the kind and could send valor twice. Rows that leave out the
    // valor get 0.
    static constexpr Kind kKinds[] = {{Items::CampX2, "Exp", "N/A"},
                                      {Items::RefineryBooster, "Booster", "N/A"},
                                      {Items::ProductionBooster, "Booster", "N/A"},
                                      {Items::OrcBooster, "Booster", "N/A"},
                                      {Items::Lootbox1, "Managers", "N/A"},
                                      {Items::Lootbox2, "Managers", "N/A"},
                                      {Items::DailyOrdersRefresh, "DailyOrdersRefresh", "N/A"},
                                      {Items::Roulette, "N/A", "EventResources"},
                                      {Items::Valor0, "Valor", "EventResources", 50},
                                      {Items::Valor1, "Valor", "N/A", 200},
                                      {Items::Valor2, "Valor", "N/A", 600},
                                      {Items::SpinToken0, "N/A", "EventSpins"},
                                      {Items::SpinToken1, "N/A", "EventSpins"},
                                      {Items::SpinToken2, "N/A", "EventSpins"}};
    const char* kind = "N/A";
    for (const Kind& known : kKinds) {
        if (known.item != spent.item) continue;
        kind = IsMainCampaign() ? known.inMainCampaign : known.inEvents;
        // Valor gained and gems spent are separate lines: Valor1 in the main campaign sends 200
        // valor as bought, then the payment. In an event campaign it sends the payment alone.
        if (IsMainCampaign() && known.valor > 0) SendAccrual("Valor", known.valor, "Shop", Accrual::Bought);
    }
    SendPayment(EnumName(spent.item), kind, Json::Object({{"Gems", Whole(spent.price)}}));
}

void AnalyticsTelemetryHandler::SendCustomEvent(std::string_view name, Json parameters) {
    m_services->Call(AnalyticsService::Analytics, name, std::move(parameters));
}

// The amount passes through Whole but isn't checked for zero; a caller that wants no empty lines,
// such as the one for CampSellEvent, tests it first.
void AnalyticsTelemetryHandler::SendAccrual(std::string_view currency, const BigAmount& amount,
                                            std::string_view source, Accrual kind) {
    m_services->Call(AnalyticsService::Analytics, "currencyAccrual",
                     Json::Object({{"currency", currency},
                                   {"amount", Whole(amount)},
                                   {"source", source},
                                   {"type", kind == Accrual::Earned ? "earned" : "bought"}}));
}

// The amount sent is fixed at 1, whatever the price; what was paid stands in resources, currency
// by currency.
void AnalyticsTelemetryHandler::SendPayment(std::string_view purchase, std::string_view kind,
                                            Json resources) {
    m_services->Call(AnalyticsService::Analytics, "virtualCurrencyPayment",
                     Json::Object({{"purchaseId", purchase},
                                   {"purchaseType", kind},
                                   {"amount", 1},
                                   {"resources", std::move(resources)}}));
}

// Answers yes once for each preference and records that before returning, so asking is what uses
// it up. Callers test their other conditions first and send only on a yes.
bool AnalyticsTelemetryHandler::IsFirstTime(std::string_view preference) {
    if (m_localPrefs->HasKey(preference)) return false;
    m_localPrefs->SetInt(preference, 1, true);
    return true;
}

// The area index counts from 0 and chapters from 1. The campaign is the current one, so during an
// event this is the event's chapter, not the main campaign's.
int AnalyticsTelemetryHandler::ChapterId() const {
    return m_campaignDC->CurrentCampaign().CurrentAreaIndex() + 1;
}
bool AnalyticsTelemetryHandler::IsMainCampaign() const { return m_campaignDC->IsDefaultCampaign(); }

// The suffix depends on whether kBlocker is active now, not on the campaign passed in. Handlers
// limited to the main campaign use EnumName directly and so never carry it.
std::string AnalyticsTelemetryHandler::CampaignText(CampaignType campaign) const {
    return EnumName(campaign) +
           (m_timedEventsController->IsActive(CampaignEvent::kBlocker) ? "_starter" : "");
}
std::string AnalyticsTelemetryHandler::CurrentCampaignText() const {
    return CampaignText(m_campaignDC->CurrentCampaignType());
}
