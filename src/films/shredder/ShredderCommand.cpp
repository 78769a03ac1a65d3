/*
 * Defines the developer command that opens the shredder scene by the name env.shredder.
 */
#include "films/AdSceneActivity.h"
#include "screens/developer/DeveloperCommand.h"

namespace {
const DeveloperCommand kOpenShredder("open Shredder", "a machine eats ore, as a video or by the arrow keys",
                                     AdSceneActivity::Opener("env.shredder"));
}    // namespace
