/*
 * Holds the table of the workbench's commands, which ties the word typed on the command line to
 * its help and to the function that runs it. The functions come from the included headers and
 * share one signature: they take the arguments as a span and answer the exit code. A new command
 * needs its header here and an entry in the table.
 */
#include "workbench/Commands.h"

#include "workbench/BakeWays.h"
#include "workbench/Bot.h"
#include "workbench/Check.h"
#include "workbench/Classes.h"
#include "workbench/Kit.h"
#include "workbench/NewScreen.h"
#include "workbench/PackData.h"
#include "workbench/Shot.h"

std::span<const WorkbenchCommand> WorkbenchCommands() {
    // Static, because the returned span only points at the table, which must outlive the call.
    // Being constexpr, it is ready before any code runs. In the help, descriptions begin after 23
    // characters, and a continued line begins with 25 blanks; keep to both, or the columns no
    // longer line up.
    static constexpr WorkbenchCommand kCommands[] = {
        {"bake", "bake GROUND.glb FILE   bakes where one can walk on a model", BakeWays},
        {"bot",
         "bot [--player quiet|keen] [--hours 48] [--campaign Main] [--user-dir DIR] ...\n"
         "                         plays from a new camp and tells how it went; \"bot help\" names all "
         "options",
         Bot},
        {"check",
         "check                  builds every view and scene, proves tables and texts sound, and names each "
         "fault",
         Check},
        {"classes", "classes [NAME]         lists what view and scene files can name, with all fields",
         ListClasses},
        {"kit", "kit FILE.png           pictures all text styles, shapes, buttons and parts with their names",
         Kit},
        {"look", "look RESOURCE          opens a view in a window, and again whenever its files change",
         Look},
        {"new",
         "new popup|panel|screen NAME\n"
         "                         writes the files of a screen that compiles and opens at once",
         MakeNewScreen},
        {"pack",
         "pack [FOLDER]          turns the tables and texts of GameData into the files that the game loads",
         PackData},
        {"packed", "packed [TABLE]         prints what is in them: packed skills", ShowPackedData},
        {"shot",
         "shot RESOURCE FILE.png [--size 1080x1920] [--language German]\n"
         "                         pictures a view, filled with its samples, or a scene: shot ui.storageView "
         "out.png",
         Shot},
        {"sheet",
         "sheet FILE.png [--views storageView,env/area3] [--languages all]\n"
         "                         pictures views and scenes side by side: all of them, or those named",
         Sheet},
    };
    return kCommands;
}
