#pragma once

#include "core/BigAmount.h"

#include <string>
#include <vector>

// The player among rivals, the best first.
struct Leaderboard {
    struct Entry {
        int rank = 0;
        std::string name;
        BigAmount score;
    };

    std::vector<Entry> leaderboard;
    Entry playerEntry;
    int playerEntryIndex = -1;    // in the list; -1 if the player isn't good enough for it
};
