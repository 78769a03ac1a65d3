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
    using Run = int (*)(std::span<const std::string> arguments);    // answers the program's exit code

    // The help begins with the name and what may follow it.
    WorkbenchCommand(std::string_view name, const char* help, Run run) : name(name), help(help), run(run) {
        Table().insert(std::ranges::upper_bound(Table(), name, {}, &WorkbenchCommand::name), this);
    }
    WorkbenchCommand(const WorkbenchCommand&) = delete;

    const std::string_view name;
    const char* const help;
    const Run run;

    static const std::vector<const WorkbenchCommand*>& All() { return Table(); }    // by name

private:
    static std::vector<const WorkbenchCommand*>& Table() {
        static std::vector<const WorkbenchCommand*> table;
        return table;
    }
};
