/*
 * Builds the resource key of a scene from campaign and name, loads it, and then calls onLoaded
 * without looking at the result.
 */
#include "screens/progression/chiefs/ChiefsStage.h"

void LoadChiefsStage(ResourceLoader& loader, CampaignType campaign, std::string name,
                     std::function<void()> onLoaded) {
    const bool isOwn = campaign == CampaignType::Rocks || campaign == CampaignType::Cliffs;
    std::string scene = isOwn ? EnumName(campaign) + name : std::move(name);
    // Keys begin in lower case: "ManagersScene" becomes "env.managersScene". The name must not be
    // empty.
    scene.front() = static_cast<char>(std::tolower(scene.front()));
    loader.GetResources(
        {"env." + scene}, [onLoaded = std::move(onLoaded)](ResourceCollection&) { onLoaded(); }, true, false);
}
