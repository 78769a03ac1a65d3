#pragma once

#include "core/BigAmount.h"
#include "core/Dispatch.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "services/online/AnalyticsServices.h"

#include <string>
#include <string_view>

class AdService;
class CampaignDomainController;
class CampaignTables;
class LocalPrefs;
class LocalizationManager;
class TimedEventsController;
class TutorialDomainController;
enum class CampaignType;
struct AdRevenueEvent;
struct FunnelStep;
struct HardCurrencyReceivedEvent;
struct HardCurrencySpendEvent;
struct LootboxOpenedEvent;
struct ManagerPromotedEvent;
struct NextChapterEvent;
struct OrderCompletedEvent;

// Turns what the game tells into what analytics, attribution and social network services understand. Their
// names for things stand in reports that people have made: they stay as they are.
class AnalyticsTelemetryHandler : public DispatchHandler {
public:
    void ItitializeMMPOnly();    // before the player was asked about data
    void Initialize();           // afterwards; from now on records are understood

private:
    enum class Accrual { Earned, Bought };

    void OnAttributionLinkResolved(const std::string& deepLink);
    void Handle(const FunnelStep& step);
    void Handle(const AdRevenueEvent& ad);
    void Handle(const NextChapterEvent& chapter);
    void Handle(const OrderCompletedEvent& order);
    void Handle(const ManagerPromotedEvent& manager);
    void Handle(const LootboxOpenedEvent& chest);
    void Handle(const HardCurrencyReceivedEvent& received);
    void Handle(const HardCurrencySpendEvent& spent);
    template <class Record>
    void Listen() {
        RegisterTypeHandler<Record>([this](const Record& record) { Handle(record); });
    }
    void ListenToPlainRecords();

    void SendCustomEvent(std::string_view name, Json parameters = Json::Object());
    void SendAccrual(std::string_view currency, const BigAmount& amount, std::string_view source,
                     Accrual kind);
    void SendPayment(std::string_view purchase, std::string_view kind, Json resources);
    bool IsFirstTime(std::string_view preference);    // on this device, once

    int ChapterId() const;                                    // counts from 1
    std::string CampaignText(CampaignType campaign) const;    // with a mark while the events are held back
    std::string CurrentCampaignText() const;
    bool IsMainCampaign() const;

    Injected<AdService> m_adService;
    Injected<AnalyticsServices> m_services;
    Injected<CampaignTables> m_tables;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<LocalPrefs> m_localPrefs;
    Injected<LocalizationManager> m_localizationManager;
    Injected<TimedEventsController> m_timedEventsController;
    Injected<TutorialDomainController> m_tutorialDC;
};
