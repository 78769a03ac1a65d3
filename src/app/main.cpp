/*
 * Reads the command line and starts the game, unless the arguments are wrong (exit code 2) or help
 * is asked for (0).
 */
#include "startup/GameOptions.h"
#include "startup/RunGame.h"

#include <cstdio>

int main(int count, char** arguments) {
    const GameOptions options = GameOptions::Read({arguments + 1, static_cast<size_t>(count - 1)});
    if (!options.error.empty()) {
        std::fprintf(stderr, "copperfang: %s\n", options.error.c_str());
        return 2;
    }
    if (options.wantsHelp) {
        std::fputs(GameOptions::Help(), stdout);
        return 0;
    }
    return RunGame(options);
}
