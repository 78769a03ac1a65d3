/*
 * Answers whether the server can be reached, from the last result if that is fresh enough,
 * otherwise by a ping. Questions that come during a ping wait in m_pending and share its outcome.
 * A round tries the first host and then the second, and stores time and result before it answers.
 */
#include "services/online/CheckInternetConnectionService.h"

#include "engine/base/Clock.h"
#include "services/online/GameServer.h"

#include <utility>

void CheckInternetConnectionService::CheckInternetConnection(std::function<void()> onConnectionAvailable,
                                                             std::function<void()> onConnectionNotAvailable,
                                                             double maxAge) {
    const DateTime now = DateTime::FromUnixMicroseconds(m_timeSource->UtcMicroseconds());
    Question question{std::move(onConnectionAvailable), std::move(onConnectionNotAvailable)};
    if (m_lastCheckTime && now - *m_lastCheckTime < TimeSpan::FromSeconds(maxAge)) return Answer(question);
    m_pending.push_back(std::move(question));
    // The exchange sets the flag and tells its old value, so only the question that finds no round
    // running starts one.
    if (!std::exchange(m_isChecking, true)) Ask(m_wasSecondHostSuccess);
}

void CheckInternetConnectionService::Answer(const Question& question) const {
    if (const auto& answer = m_lastCheckSuccessful ? question.onAvailable : question.onNotAvailable) answer();
}

void CheckInternetConnectionService::Ask(bool secondHost) {
    const GameServer::Host host = secondHost ? GameServer::Host::Second : GameServer::Host::First;
    m_subscriptions.Hold(
        m_gameServer->Ping(host, HttpMethod::Head, [this, secondHost](const GameServer::Reply& reply) {
            // A failure of the first host ends nothing: m_isChecking stays set and nobody is
            // answered until the second host has replied.
            if (!reply.isOk && !secondHost) return Ask(true);
            m_wasSecondHostSuccess |= reply.isOk && secondHost;
            m_lastCheckTime = DateTime::FromUnixMicroseconds(m_timeSource->UtcMicroseconds());
            m_lastCheckSuccessful = reply.isOk;
            m_isChecking = false;
            // The list is emptied before the answers, so a callback may ask again without changing
            // the list that is being walked.
            for (const Question& question : std::exchange(m_pending, {})) Answer(question);
        }));
}
