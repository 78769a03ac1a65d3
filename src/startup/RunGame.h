#pragma once

struct GameOptions;

// Composes the game and plays it until somebody ends it. The program's exit code: 0, or 1 after a message why
// the game couldn't start.
int RunGame(const GameOptions& options);
