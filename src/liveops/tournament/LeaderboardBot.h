#pragma once

#include "core/BigAmount.h"

#include <string>
#include <vector>

class Random;

// A rival that exists only as a name, a final score and a way there: it plays a number of sessions, and in
// between its score rests. The dice decide everything, always in the same order: the same seed makes the same
// rivals.
class LeaderboardBot {
public:
    // Rivals of the weekly tournament: any strength up to the greatest score.
    static LeaderboardBot CreateForTournament(std::string name, const BigAmount& maxScore, Random& random);
    // Rivals of an event: estimatedRank 1 is the strongest of them. The field as a whole is as strong as
    // normalizedSeed says, 0 to 1.
    static LeaderboardBot CreateForEvent(std::string name, int estimatedRank, int totalRanks,
                                         float normalizedSeed, Random& random);

    const std::string& Name() const { return m_name; }
    BigAmount GetCurrentCampValue(double progress) const;    // of the event: 0 at its start, 1 at its end

private:
    struct ScorePoint {
        double time, value;    // shares of the event and of the final score
    };
    // How steeply a score rises towards the end.
    struct Steepness {
        double most, perPercentile;
    };

    LeaderboardBot(std::string name, BigAmount finalScore, float rankPercentile, Steepness steepness,
                   Random& random);
    void CreateProgressCurve(float rankPercentile, Steepness steepness, Random& random);

    std::string m_name;
    BigAmount m_finalScore;
    std::vector<ScorePoint> m_points;
};
