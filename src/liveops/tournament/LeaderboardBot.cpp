/*
 * Rolls a rival's final score and lays out the curve by which it gets there. The two factories
 * differ in how they spread the scores and how steep the curve is; both hand over to the
 * constructor, which draws the sessions from the same dice. Later reads just interpolate between
 * the stored points and roll nothing. An added, dropped or moved draw changes the rivals of
 * existing seeds.
 */
#include "liveops/tournament/LeaderboardBot.h"

#include "core/Random.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr double kMinutesOfEvent = 2880;
}

LeaderboardBot LeaderboardBot::CreateForTournament(std::string name, const BigAmount& maxScore,
                                                   Random& random) {
    const double strength = random.NextDouble(), most = maxScore.ToDouble();
    const double least = strength * 1e-11;
    BigAmount score;
    // Strengths such as 0.01, 0.11 or 0.51 come here, without another draw. At 0.51 and a greatest
    // score of 1e20 the exponent is 4.01 + 0.51 * (8.71 - 4.01), about 6.4, where the usual
    // formula gives about 2.8e13.
    if (static_cast<int>(100 * strength) % 10 == 1) {    // one in ten stands out among its neighbours
        const double low = strength + 3.5;
        score = BigAmount::Pow(10, low + strength * (std::log10(least * most) - low));
    } else {
        score = (least + std::pow(strength, 4) * (std::pow(10, 11 * (strength - 1)) - least)) * most;
    }
    return {std::move(name), score, static_cast<float>(1 - strength), {8, 6}, random};
}

LeaderboardBot LeaderboardBot::CreateForEvent(std::string name, int estimatedRank, int totalRanks,
                                              float normalizedSeed, Random& random) {
    const double luck = 2 * random.NextDouble() - 1, limit = 35 + 0.3 * (2 * random.NextDouble() - 1);
    // In powers of ten, with up to 6% of luck either way. At seed 0.5 and no luck, rank 1 comes to
    // 37.5 and is cut to about 35, while rank 150 gets about 22.5. The limit varies a little so
    // that those who are cut don't tie. The rank must be at least 1 for the logarithm.
    const double power = (normalizedSeed + 37 - 3 * std::log(estimatedRank)) * (1 + 0.06 * luck);
    const float rankPercentile = static_cast<float>(estimatedRank) / static_cast<float>(totalRanks);
    return {std::move(name), BigAmount::Pow(10, std::min(power, limit)), rankPercentile, {12, 4}, random};
}

LeaderboardBot::LeaderboardBot(std::string name, BigAmount finalScore, float rankPercentile,
                               Steepness steepness, Random& random)
    : m_name(std::move(name)), m_finalScore(finalScore) {
    CreateProgressCurve(rankPercentile, steepness, random);
}

void LeaderboardBot::CreateProgressCurve(float rankPercentile, Steepness steepness, Random& random) {
    const double engagement = random.NextDouble() * 0.9 + 0.1;
    // From 6 sessions for the weakest to 14 for the strongest, of 23 to 50 minutes each.
    const int sessions = static_cast<int>(std::nearbyint((1 - rankPercentile) * 8 + 6));
    const double length = (engagement * 30 + 20) / kMinutesOfEvent, last = 1 - length;

    std::vector<ScorePoint> ends;    // of sessions
    for (int i = 0; i < sessions; ++i) {
        // Starting one length in keeps the time from falling below 0 when the sine shifts it back.
        // The shift is too small to change the order of sessions.
        const double middle = length + last * i / sessions;
        const double time = middle + length * std::sin(middle * engagement * 71.13);
        const double weakness = std::clamp((1 - time) * rankPercentile, 0.0, 1.0);
        // Weaker rivals have a lower exponent and so earn more of their score early. With {8, 6},
        // halfway through, percentile 1 gives 0.5^5, about 0.031, and percentile 0 gives 0.5^8,
        // about 0.004.
        ends.push_back({time, std::pow(time, steepness.most - steepness.perPercentile * weakness)});
    }
    ends.push_back({last, 1});

    m_points = {{0, 0}};
    for (size_t i = 0; i + 1 < ends.size(); ++i) {
        m_points.push_back(ends[i]);
        // The same value again, up to where the next session begins. With ends at 0.30 and 0.40
        // and a length of 0.015, the score rests until 0.385 and then climbs.
        m_points.push_back({std::max(ends[i].time + 0.001, ends[i + 1].time - length), ends[i].value});
    }
    m_points.push_back(ends.back());
    m_points.push_back({1, 1});
}

BigAmount LeaderboardBot::GetCurrentCampValue(double progress) const {
    if (progress <= 0) return 0;
    if (progress >= 1) return m_finalScore;
    for (size_t i = 0; i + 1 < m_points.size(); ++i) {
        const ScorePoint &from = m_points[i], &to = m_points[i + 1];
        if (progress < from.time || progress > to.time) continue;
        // Two points may share one time; the later value counts then, and nothing is divided by
        // zero.
        const double share = to.time > from.time ? (progress - from.time) / (to.time - from.time) : 1;
        return m_finalScore * (from.value + share * (to.value - from.value));
    }
    return 0;
}
