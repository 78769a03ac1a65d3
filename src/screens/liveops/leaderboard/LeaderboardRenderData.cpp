/*
 * Turns a leaderboard and its reward table into what the rows show, joining the two by rank. The
 * listed entries and the player's own entry go through the same conversion.
 */
#include "screens/liveops/leaderboard/LeaderboardRenderData.h"

std::shared_ptr<LeaderboardEntryRenderData> LeaderboardEntryRenderData::Factory::Create(
    const Leaderboard::Entry& entry, const TournamentReward* reward) {
    auto data = std::make_shared<LeaderboardEntryRenderData>();
    data->rank = entry.rank;
    data->name = entry.name;
    data->campValue = entry.score;
    // A place without a reward keeps the defaults, whose zeros make the row hide its chests and
    // currency.
    if (!reward) return data;
    data->rareChestCount = reward->rareChestCount;
    data->commonChestCount = reward->commonChestCount;
    data->currencyType = reward->type;
    data->currencyAmount = reward->amount;
    return data;
}

LeaderboardRenderData LeaderboardRenderData::Factory::Create(const Leaderboard& leaderboard,
                                                             const RewardTable<TournamentReward>& rewards) {
    const auto convert = [&rewards](const Leaderboard::Entry& entry) {
        return LeaderboardEntryRenderData::Factory::Create(entry, rewards.GetReward(entry.rank));
    };
    LeaderboardRenderData data;
    // The order of the source is kept; nothing is sorted here.
    for (const Leaderboard::Entry& entry : leaderboard.leaderboard)
        data.leaderboard.push_back(convert(entry));
    // This is always a separate object, even if the player also stands in the list above.
    data.playerEntry = convert(leaderboard.playerEntry);
    return data;
}
