#include "workbench/Commands.h"

#include "workbench/Classes.h"

std::span<const WorkbenchCommand> WorkbenchCommands() {
    static constexpr WorkbenchCommand kCommands[] = {
        {"classes", "classes [NAME]         lists what view and scene files can name, with all fields",
         ListClasses},
    };
    return kCommands;
}
