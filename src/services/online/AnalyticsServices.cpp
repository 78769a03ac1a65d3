/*
 * Appends each analytics call as one line of JSON, stamped with whole seconds of UTC time, to a
 * log in the user folder.
 */
#include "services/online/AnalyticsServices.h"

#include "core/GameFolders.h"
#include "core/TimeProvider.h"
#include "services/Settings.h"

#include <fstream>

void AnalyticsServices::Call(AnalyticsService service, std::string_view call, Json parameters) {
    if (!(*m_settings)["analytics"].ToBool()) return;
    const int64_t seconds = m_timeProvider->ClientUTCTime().ToUnixMicroseconds() / 1'000'000;
    const Json line = Json::Object({{"time", seconds},
                                    {"service", EnumName(service)},
                                    {"call", call},
                                    {"parameters", std::move(parameters)}});
    std::error_code error;
    std::filesystem::create_directories(m_folders->User(), error);
    // The stream opens and closes within this statement, and a folder or file that can't be
    // written loses the line without an error.
    std::ofstream(m_folders->User() / "analytics.log", std::ios::app) << WriteJson(line) << '\n';
}
