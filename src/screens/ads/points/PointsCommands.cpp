/*
 * Offers two ad scenes as developer commands. Their names begin with "open ", at which the
 * developers' panel closes itself first.
 */
#include "screens/ads/AdSceneActivity.h"
#include "screens/developer/DeveloperCommand.h"

namespace {
const DeveloperCommand kCommands[] = {
    {"open PointCloud", "a wood whose leaves are points", AdSceneActivity::Opener("env.pointCloud")},
    {"open Turntable", "the shredder from all sides, to try out pause and blur",
     AdSceneActivity::Opener("env.turntable")},
};
}    // namespace
