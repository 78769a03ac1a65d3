/*
 * Defines two static developer commands, each with its name, a description and an opener from
 * AdSceneActivity for a Tuskhold scene of its own.
 */
#include "films/AdSceneActivity.h"
#include "screens/developer/DeveloperCommand.h"

namespace {
const DeveloperCommand kFirst("open Tuskhold",
                              "a hero, a greedy orc and a chest: the strategy game's first video",
                              AdSceneActivity::Opener("env.tuskhold"));
const DeveloperCommand kSecond("open TuskholdGrows", "one mine becomes four: its second video",
                               AdSceneActivity::Opener("env.tuskholdGrows"));
}    // namespace
