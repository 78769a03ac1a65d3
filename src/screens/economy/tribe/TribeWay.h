#pragma once

#include "engine/base/Enum.h"

class ViewTransitionController;
struct HomeContext;

// What the tribe's board leads to, in the order of its buttons.
ENUM(TribeWay, Orders, Chiefs, Perks, Beacon, Shop, Runes, Relics, SkillTree, SeasonPass)

// A new screen takes its place on the board by a line in the table of TribeWay.cpp. Until then its button
// stays away.
bool LeadsAnywhere(TribeWay way);
void Follow(TribeWay way, HomeContext& home, ViewTransitionController& screens);
