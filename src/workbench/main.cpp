/*
 * Runs the command that the first argument names, with the arguments after it, and answers its
 * exit code. Without a match it lists the help of all commands and answers misused.
 */
#include "workbench/WorkbenchCommand.h"

#include <fmt/core.h>

#include <vector>

int main(int count, char** values) {
    const std::vector<std::string> arguments(values + 1, values + count);
    for (const WorkbenchCommand* command : WorkbenchCommand::All())
        if (!arguments.empty() && arguments.front() == command->name)
            return command->Call(std::span(arguments).subspan(1));
    fmt::print(stderr, "workbench COMMAND ...\n");
    for (const WorkbenchCommand* command : WorkbenchCommand::All())
        fmt::print(stderr, "  {}\n", command->help);
    return WorkbenchCommand::misused;
}
