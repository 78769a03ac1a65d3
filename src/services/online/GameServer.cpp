/*
 * Sends a small request to one of two addresses from the settings and passes on success and body.
 * If both addresses are empty it makes up the server's answer from this device's clock. The reply
 * comes through a callback, and the returned slot stands for the pending request.
 */
#include "services/online/GameServer.h"

#include "core/CoroutineController.h"
#include "engine/base/Clock.h"
#include "engine/base/Json.h"
#include "services/Settings.h"

std::shared_ptr<EventSlot> GameServer::Ping(Host host, HttpMethod method, Callback callback) {
    const std::string addresses[] = {(*m_settings)["timeServer"].ToText(),
                                     (*m_settings)["timeServerProxy"].ToText()};
    if (addresses[0].empty() && addresses[1].empty()) return AnswerHere(std::move(callback));
    const std::string& address = addresses[host == Host::Second];
    // One empty address beside a filled one is a failed reply, not a local answer, so a caller can
    // go on to the other host.
    if (address.empty()) return m_coroutineController->DelayActionOneFrame([callback] { callback({}); });

    HttpRequest request;
    request.address = address;
    request.method = method;
    request.timeoutSeconds = 5;
    request.maxBytes = 64 * 1024;
    return m_http->Send(std::move(request), [callback = std::move(callback)](const HttpAnswer& answer) {
        callback({answer.IsOk(), answer.body});
    });
}

std::shared_ptr<EventSlot> GameServer::AnswerHere(Callback callback) {
    // Half the sum of both times, in milliseconds: 10'000'000 and 10'020'000 microseconds give
    // 20'020'000 / 2000 = 10'010.
    const int64_t asked = m_timeSource->UtcMicroseconds();
    return m_coroutineController->DelayActionOneFrame([this, asked, callback = std::move(callback)] {
        // As a server half way between question and answer would read its clock.
        const int64_t milliseconds = (asked + m_timeSource->UtcMicroseconds()) / 2000;
        callback({true, WriteJson(Json::Object({{"status", 200}, {"timestamp", milliseconds}}))});
    });
}
