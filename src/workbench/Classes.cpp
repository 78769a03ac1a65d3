/*
 * Prints the classes that ClassInfo knows, each with its base and its fields, or only the one
 * named by the first argument. The name must match exactly, capitals included.
 */
#include "engine/base/Fields.h"
#include "workbench/WorkbenchCommand.h"

#include <fmt/core.h>

static int ListClasses(std::span<const std::string> arguments) {
    int found = 0;
    for (const ClassInfo* info : ClassInfo::All()) {
        if (!arguments.empty() && info->Name() != arguments.front()) continue;
        ++found;
        fmt::print("{}{}{}\n", info->Name(), info->Base() ? " : " : "",
                   info->Base() ? info->Base()->Name() : "");
        for (const FieldInfo* field : info->AllFields())
            fmt::print("    {}{} {}{}\n", field->type->name, field->type->element ? "[]" : "", field->name,
                       field->isRequired ? "" : " (optional)");
    }
    // Reached with nothing found, either because the name is unknown or because no class is
    // registered; the exit code is then 1.
    if (found == 0) fmt::print(stderr, "There is no class of that name\n");
    return found > 0 ? 0 : 1;
}
static const WorkbenchCommand kClassesCommand(
    "classes", "classes [NAME]         lists what view and scene files can name, with all fields",
    ListClasses);
