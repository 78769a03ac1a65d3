#pragma once

#include "presentation/ViewOwner.h"
#include "screens/developer/DebugPanelView.h"

class CampaignDomainController;
class DeveloperCommands;
class EventNotifierSystem;
class MessageController;
class TimeMetricsService;
class TimeProvider;
class TimedEventsController;
class Touches;

// Five fingers at once open the developers' panel over whatever is on the screen. It says what its buttons
// say, and writes into the log what only developers want to know. There is one for the whole run, or none:
// that is up to the settings.
class DebugPanelController : public ViewOwner<DebugPanelView> {
public:
    void Initialize() override;    // once, at start-up
    using ViewOwner::Open;

private:
    void ShowData(DebugPanelView& view) override;
    void HandleCommandClicked(const std::string& command);
    void UpdateTimeMetrics();

    Services& m_services = Services::Current();
    Injected<CampaignDomainController> m_campaignDC;
    Injected<DeveloperCommands> m_commands;
    Injected<EventNotifierSystem> m_eventNotifierSystem;
    Injected<MessageController> m_messageController;
    Injected<TimeMetricsService> m_timeMetricsService;
    Injected<TimeProvider> m_timeProvider;
    Injected<TimedEventsController> m_timedEventController;
    Injected<Touches> m_touches;
    Subscriptions m_fingers;    // stay when the panel closes

    HAS_FIELDS(DebugPanelController);
};
