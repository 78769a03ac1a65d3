#pragma once

#include <string>
#include <string_view>

class GameFolders;
struct GameOptions;

// Tells the player why the game can't start, in their language and in a box of the desktop: the game has no
// interface yet. Games that nobody watches only write it to the log. The title and the text are keys; the
// detail fills the text's place.
void ShowEarlyNotice(const GameOptions& options, GameFolders& folders, std::string_view titleKey,
                     std::string_view textKey, const std::string& detail);
