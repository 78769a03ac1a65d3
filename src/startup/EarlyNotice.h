#pragma once

#include <string>

class GameFolders;
struct GameOptions;

// Why the game can't start, as the player reads it: two texts by their keys, and what fills the second one's
// place. Whoever starts the game leaves it among the services and quits.
struct StartFailure {
    std::string titleKey{}, textKey{}, detail{};

    explicit operator bool() const { return !titleKey.empty(); }
};

// Tells the player in a small window of its own, or in a box of the desktop where the game can't draw, and
// comes back when they have read it. Games that nobody watches only write it to the log.
void ShowEarlyNotice(const GameOptions& options, GameFolders& folders, const StartFailure& failure);
