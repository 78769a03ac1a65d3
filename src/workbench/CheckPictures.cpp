// Whether there is a picture for everything that the tables show.
#include "data/GameDataDomainController.h"
#include "workbench/CheckData.h"

#include <fmt/core.h>

#include <algorithm>
#include <set>

void CheckPictures(const GameDataDomainController& data, const std::filesystem::path& folder,
                   DataErrors& errors) {
    // A set, so that a key shared by several definitions is looked for and reported only once.
    std::set<std::string> keys;
    // Nodes that are no skill have no icon and are passed over.
    const auto addSkills = [&](const std::vector<SkillNode*>& nodes) {
        for (const SkillNode* node : nodes)
            if (node->AsSkill()) keys.insert(node->AsSkill()->iconKey);
    };
    for (const CampaignDefinition* campaign : data.GetCampaigns()) {
        for (const ItemDefinition& item : data.GetItemDefinitions(campaign->campaignType))
            keys.insert(item.iconKey);
        for (const ManagerDefinition& manager : data.GetManagerDefinitions(campaign->campaignType))
            keys.insert(manager.iconKey);
        addSkills(data.GetBuildSkills(campaign->campaignType));
    }
    // These belong to no campaign, so they are added once, outside the loop.
    addSkills(data.GetPermanentSkills());
    for (const RoomDefinition& room : data.GetRoomDefinitions()) keys.insert(room.iconKey);

    // Currencies carry no key of their own here: it is put together from the name in the enum, and
    // the entry with the value 0 needs no picture.
    for (const EnumEntry& currency : EnumEntries<CurrencyType>())
        if (currency.value != 0) keys.insert("tex.currency." + std::string(currency.name));

    // The dots become folders, so this one is looked for as tex/relics/Forge.png below the folder.
    for (const std::string& key : keys) {    // "tex.relics.Forge"
        std::string file = key;
        std::replace(file.begin(), file.end(), '.', '/');
        if (!std::filesystem::exists(folder / (file + ".png")))
            errors.Add(fmt::format("GameData: there is no picture {}", key));
    }
}
