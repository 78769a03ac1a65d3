#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"

#include <string>
#include <string_view>

class GameFolders;
class Settings;
class TimeProvider;

ENUM(AnalyticsService, Analytics, PlatformAnalytics, Attribution, SocialNetwork)

// Who wants to know what players do. Here that is a file of the player's own, analytics.log, with one line a
// call; and only if the setting "analytics" is on.
class AnalyticsServices {
public:
    void Call(AnalyticsService service, std::string_view call, Json parameters = Json::Object());

    std::string openedByLink;    // the one that led the player here, if any

private:
    Injected<GameFolders> m_folders;
    Injected<Settings> m_settings;
    Injected<TimeProvider> m_timeProvider;
};
