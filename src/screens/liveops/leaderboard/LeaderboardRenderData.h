#pragma once

#include "core/Currency.h"
#include "data/RewardTable.h"
#include "data/definitions/Leaderboard.h"
#include "data/definitions/TournamentReward.h"
#include "presentation/widgets/TileRenderData.h"

#include <memory>
#include <string>
#include <vector>

// A place in a ranking: who has it, what their camp is worth, and what the place pays. Zeros pay nothing.
struct LeaderboardEntryRenderData : TileRenderData {
    int rank = 0;    // from 1
    std::string name;
    BigAmount campValue;
    int rareChestCount = 0;
    int commonChestCount = 0;
    CurrencyType currencyType = CurrencyType::Undefined;
    int currencyAmount = 0;

    class Factory;
};

class LeaderboardEntryRenderData::Factory {
public:
    static std::shared_ptr<LeaderboardEntryRenderData> Create(const Leaderboard::Entry& entry,
                                                              const TournamentReward* reward);
};

// A ranking with the rewards of its places, the best first.
struct LeaderboardRenderData {
    std::vector<std::shared_ptr<LeaderboardEntryRenderData>> leaderboard;
    std::shared_ptr<LeaderboardEntryRenderData> playerEntry;

    class Factory;
};

class LeaderboardRenderData::Factory {
public:
    static LeaderboardRenderData Create(const Leaderboard& leaderboard,
                                        const RewardTable<TournamentReward>& rewards);
};
