#pragma once

#include "core/CampaignType.h"
#include "presentation/resources/ResourceLoader.h"

// The scene behind a screen of the chiefs: "ManagersScene" or "ManagerScene". Rocks and Cliffs have their
// own. Without it the screen comes all the same.
void LoadChiefsStage(ResourceLoader& loader, CampaignType campaign, std::string name,
                     std::function<void()> onLoaded);
