#pragma once

#include "core/Currency.h"
#include "core/TelemetryRecords.h"
#include "data/definitions/Order.h"
#include "engine/base/Services.h"

#include <functional>

class AudioSystem;
class CampaignDomainController;
class EntityControllerFactory;
class FeatureLockController;
class Object;
class OrderDomainController;
class ProfileController;
class RewardFlight;
class TelemetryDispatch;
class ToastController;
struct GameVariant;

// Sends orders off and opens the next hall, for every panel that shows them, and knows whether any of that
// waits for the player.
class OrderDesk {
public:
    using Source = HardCurrencyReceivedEvent::HardCurrencySource;

    // Its reward flies from the button to its counter. False, and nothing changes, if the goods aren't there.
    bool Deliver(OrderType type, int id, const Object& button);
    void ShowReward(const Currency& reward, Source source, const Object& button);

    bool IsNextHallReady() const;
    bool CheckNextHall();    // the same, and a toast says what it still takes
    // Likewise. Opens it and introduces its chapter; the callback comes when the player has read that.
    bool OpenNextHall(std::function<void()> onIntroduced);

    bool IsChapterWaiting() const;       // an order can go out, or the next hall be opened
    bool AreDailyOrdersShown() const;    // their page isn't in every menu
    bool AreDailyOrdersWaiting() const;

private:
    Injected<AudioSystem> m_audioSystem;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<FeatureLockController> m_featureLockController;
    Injected<GameVariant> m_variant;
    Injected<OrderDomainController> m_orderDC;
    Injected<ProfileController> m_profileController;
    Injected<RewardFlight> m_rewardFlight;
    Injected<TelemetryDispatch> m_telemetry;
    Injected<ToastController> m_toastController;
};
