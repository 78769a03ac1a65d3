/*
 * Holds the developer commands for the point scenes, the turntable and the choice of pipeline. The
 * first three open a scene by its name; the last passes its argument to PipelineSwitch and answers
 * with text.
 */
#include "engine/gfx/RenderPipeline.h"
#include "films/AdSceneActivity.h"
#include "films/points/PipelineSwitch.h"
#include "screens/developer/DeveloperCommand.h"

namespace {
const DeveloperCommand kCommands[] = {
    {"open PointCloud", "a wood whose leaves are points", AdSceneActivity::Opener("env.pointCloud")},
    {"open PointTest", "a tree beside its points, three more of them, and a zoom by one finger",
     AdSceneActivity::Opener("env.pointTest")},
    {"open Turntable", "the shredder from all sides, to try out pause, blur and the older pipeline",
     AdSceneActivity::Opener("env.turntable")},
    {"pipeline", "lets the older pipeline draw all scenes, or the usual one again",
     [](Services& game, PipelineChoice choice) -> std::string {
         // A false from Choose becomes the message that neither pipeline draws this game.
         return PipelineSwitch::Choose(game.Get<RenderPipeline>(), choice) ? ""
                                                                           : "this game draws by neither";
     }},
};
}    // namespace
