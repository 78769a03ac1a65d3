/*
 * Registers two parts of the saved game that live as long as the campaign: where the player stands
 * in the chapter, and which buildings are unlocked. The savers read the controllers and write into
 * the node they are given; the loaders put the values back into the same controllers. A campaign
 * must therefore be in place before either runs. The campaign's name is written along with the
 * chapter, but LoadChapter doesn't read it.
 */
#include "core/DataRow.h"
#include "core/SaveSection.h"
#include "core/SavedTime.h"
#include "economy/camp/BuildingsDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "liveops/events/CustomCampaignController.h"

namespace {
void SaveChapter(Services& services, Json& node) {
    Campaign& campaign = services.Get<CampaignDomainController>().CurrentCampaign();
    node["campaign"] = EnumName(campaign.GetCampaignType());
    node["currentArea"] = campaign.CurrentAreaIndex();
    node["currentTier"] = campaign.CurrentTierIndex();
    node["lastResetTime"] = SaveTime(campaign.ActiveAreaLastResetDateTime());
    if (const CustomCampaignController* event = campaign.CustomCampaign())
        node["customCampaignData"] = event->GetCustomJSON();
}

void LoadChapter(Services& services, const DataRow& node) {
    Campaign& campaign = services.Get<CampaignDomainController>().CurrentCampaign();
    campaign.SetArea(node.RequiredInt("currentArea"));
    campaign.SetTierIndex(node.Int("currentTier"));
    // Without the key, the reset time of the campaign is left as it is.
    if (node.Has("lastResetTime"))
        campaign.SetLastResetDateTime(ReadSafeUtc(node.GetJson()["lastResetTime"]));
    if (CustomCampaignController* event = campaign.CustomCampaign(); event && node.Has("customCampaignData"))
        event->PopulateCustomJSON(node.Inner("customCampaignData"));
}

void SaveBuildings(Services& services, Json& node) {
    // Starts from an empty object, so that no name from an earlier save of the same node lingers.
    Json& buildings = node["buildings"] = Json::Object();
    for (const BuildingDefinition* building : services.Get<BuildingsDomainController>().UnlockedBuildings())
        buildings[EnumName(building->mapObjectId.type)] = 10;    // the number means nothing
}

void LoadBuildings(Services& services, const DataRow& node) {
    // Only the names count, in upper or lower case. One that fits no type is reported through the
    // node.
    for (const auto& [name, number] : node.GetJson()["buildings"].GetMembers()) {
        const auto type = EnumFromNameIgnoringCase<MapObjectType>(name);
        if (type)
            services.Get<BuildingsDomainController>().UnlockBuildingSilently({*type, 0});
        else
            node.Fail("there is no building \"" + name + "\"");
    }
}

// Has no reset, unlike the buildings: the chapter sits in the Campaign object, which
// GameState::Enter replaces before it loads.
const SaveSection kChapterSection(SaveOrder::Chapter,
                                  {"campaign", "currentArea", "currentTier", "lastResetTime",
                                   "customCampaignData"},
                                  SaveChapter, LoadChapter, nullptr, Lives::AsLongAsTheCampaign);
const SaveSection kBuildingsSection(SaveOrder::Buildings, {"buildings"}, SaveBuildings, LoadBuildings,
                                    SaveSection::Reset<BuildingsDomainController>,
                                    Lives::AsLongAsTheCampaign);
}    // namespace
