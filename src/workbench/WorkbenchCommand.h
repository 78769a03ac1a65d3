#pragma once

#include <algorithm>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// One command of the developers' command line. It enters the list by being there, below its function:
//
//     static const WorkbenchCommand kBakeCommand("bake", "bake GROUND.glb FILE   bakes ...", BakeWays);
class WorkbenchCommand {
public:
    // Answers the program's exit code, or that it can't make sense of the arguments.
    using Run = int (*)(std::span<const std::string> arguments);
    static constexpr int misused = 2;

    // The help begins with the name and what may follow it: all options, "--" and a word, each with a value.
    WorkbenchCommand(std::string_view name, std::string_view help, Run run)
        : name(name), help(help), m_run(run) {
        Table().insert(std::ranges::upper_bound(Table(), name, {}, &WorkbenchCommand::name), this);
    }
    WorkbenchCommand(const WorkbenchCommand&) = delete;

    const std::string_view name;
    const std::string_view help;

    // Runs it. What is misused tells its help, and so does any option that isn't there: it would be taken for
    // the name of a file.
    int Call(std::span<const std::string> arguments) const;

    static const std::vector<const WorkbenchCommand*>& All() { return Table(); }    // by name

private:
    bool KnowsOptions(std::span<const std::string> arguments) const;

    const Run m_run;

    static std::vector<const WorkbenchCommand*>& Table() {
        static std::vector<const WorkbenchCommand*> table;
        return table;
    }
};
