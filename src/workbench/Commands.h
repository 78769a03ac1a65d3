#pragma once

#include <span>
#include <string>

// One command of the developers' command line. Answers the program's exit code.
struct WorkbenchCommand {
    const char* name;
    const char* help;    // "pack [FOLDER]    packs the tables and texts that the game loads"
    int (*run)(std::span<const std::string> arguments);
};

std::span<const WorkbenchCommand> WorkbenchCommands();
