/*
 * Checks the options of a command against its help before running it, and prints that help on
 * misuse.
 */
#include "workbench/WorkbenchCommand.h"

#include <fmt/core.h>

int WorkbenchCommand::Call(std::span<const std::string> arguments) const {
    const int exitCode = KnowsOptions(arguments) ? m_run(arguments) : misused;
    if (exitCode == misused) fmt::print(stderr, "{}\n", help);
    return exitCode;
}

bool WorkbenchCommand::KnowsOptions(std::span<const std::string> arguments) const {
    for (size_t i = 0; i < arguments.size(); ++i)
        if (arguments[i].starts_with("--") &&
            (i + 1 == arguments.size() || help.find('[' + arguments[i] + ' ') == help.npos))
            return false;
    return true;
}
