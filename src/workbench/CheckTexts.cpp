// The texts: whether the tables' keys are there, in every language, with the same places to fill.
#include "data/GameDataDomainController.h"
#include "workbench/CheckData.h"
#include "workbench/TextSources.h"

#include <fmt/core.h>

#include <algorithm>
#include <map>
#include <regex>

namespace {
// Characters for which the views have room, blanks included. The first pattern that fits counts.
struct Room {
    // Compared with the whole key by regex_match, so a pattern must cover the key from "#" to its
    // last letter.
    std::regex key;
    size_t length;
};

// The patterns are compiled on the first call and kept, since CheckText asks for them for each
// text. "#MANAGER_12_NAME" gets 10 characters, "#MANAGER_12_D2_LONG" gets 34 through the open end
// of its pattern.
const std::vector<Room>& Rooms() {
    static const std::vector<Room> rooms = [] {
        std::vector<Room> list;
        for (const auto& [key, length] : {std::pair{"#MANAGER_\\d+_NAME", 10},
                                          {"#MANAGER_\\d+_NICKNAME", 16},
                                          {"#MANAGER_\\d+_D1", 48},
                                          {"#MANAGER_\\d+_D2.*", 34},
                                          {"#(SKILL|BADGE|ROOM)_.*_NAME", 24},
                                          {"#BADGE_\\d+", 24},
                                          {"#ITEM_.*", 18},
                                          {"#TUTORIAL_.*", 50},
                                          {"#TOAST_.*", 48}})
            list.push_back({std::regex(key), static_cast<size_t>(length)});
        return list;
    }();
    return rooms;
}

// Counts the bytes that begin a character in UTF-8: those after the first have 10 as their upper
// two bits and are passed over. "Größe" has 7 bytes and counts as 5. A combining accent counts as
// a character of its own.
size_t CountCharacters(std::string_view text) {
    return std::count_if(text.begin(), text.end(), [](char byte) { return (byte & 0xC0) != 0x80; });
}

// The numbers of the places; how each is filled ("{1:00}") is the language's own business.
std::vector<std::string> Places(const std::string& text) {
    // Group 1 is the number alone. "{0}", "{1:00}" and "{2:0.##}" fit; braces around anything else
    // are taken as plain text.
    static const std::regex kPlace("\\{(\\d+)(:0[0.#]*)?\\}");
    std::vector<std::string> places(std::sregex_token_iterator(text.begin(), text.end(), kPlace, 1), {});
    // unique drops only equal neighbours, so the sorting has to come first. It also lets a
    // language change the order or repeat a place: "{1} of {0}, {1}" gives 0 and 1, just as "{0}:
    // {1}" does.
    std::sort(places.begin(), places.end());
    places.erase(std::unique(places.begin(), places.end()), places.end());
    return places;
}

// The first language is the measure for the others: its places are what they must have, and it
// alone is checked for length.
void CheckText(const SourceText& text, DataErrors& errors) {
    const auto add = [&](const char* language, std::string_view message) {
        errors.Add(fmt::format("{}: {}: the {} text {}", text.place, text.key, language, message));
    };
    for (size_t i = 0; i < kTextLanguages.size(); ++i) {
        // An empty text is reported as missing and not compared. If it is the first language's
        // text that is empty, the others are still compared with it, so those with places are
        // reported too.
        if (text.texts[i].empty())
            add(kTextLanguages[i], "is missing");
        else if (Places(text.texts[i]) != Places(text.texts[0]))
            add(kTextLanguages[i], "has other places to fill");
    }
    for (const Room& room : Rooms()) {
        if (!std::regex_match(text.key, room.key)) continue;
        // A text of exactly the given length still fits. Bytes would be the wrong measure here, as
        // letters beyond ASCII take several.
        if (CountCharacters(text.texts[0]) > room.length)
            add(kTextLanguages[0], fmt::format("must fit into {} characters", room.length));
        // Without this, a key that fits a later pattern too would be measured twice.
        break;
    }
}

// Gathers the text keys that the tables name. emplace keeps the first user of a key, so a key
// shared by several entries is reported once, under the entry that was read first.
std::map<std::string, std::string> KeysOfTables(const GameDataDomainController& data) {
    std::map<std::string, std::string> keys;    // to who uses them
    for (const CampaignDefinition* campaign : data.GetCampaigns()) {
        const CampaignType type = campaign->campaignType;
        const std::string name = EnumName(type) + " ";
        for (const ItemDefinition& item : data.GetItemDefinitions(type))
            keys.emplace(item.nameKey, "GameData/items.json, " + name + EnumName(item.type));
        for (const ManagerDefinition& manager : data.GetManagerDefinitions(type))
            for (const std::string& key :
                 {manager.nameKey, manager.nicknameKey, manager.description1Key, manager.description2Key})
                keys.emplace(key, "GameData/managers.json, " + name + std::to_string(manager.id));
        // Nodes for which AsSkill gives null have no keys to collect and are passed over.
        for (const SkillNode* node : data.GetBuildSkills(type))
            if (const Skill* skill = node->AsSkill())
                for (const std::string& key : {skill->nameKey, skill->descriptionKey})
                    keys.emplace(key, "GameData/skills.json, " + name + skill->positionId.ToString());
        // A task may go without a description. The other tables have no such exception: an empty
        // key from them is looked up like any other.
        for (const TaskDefinition& task : data.GetTaskDefinitions(type))
            if (!task.descriptionKey.empty())
                keys.emplace(task.descriptionKey, "GameData/tasks.json, " + name + std::to_string(task.id));
    }
    for (const RoomDefinition& room : data.GetRoomDefinitions())
        for (const std::string& key : {room.nameKey, room.descriptionKey, room.statNameKey})
            keys.emplace(key, "GameData/rooms.json, " + EnumName(room.type));
    for (const TutorialStepDefinition& step : data.GetTutorialStepDefinitions(CampaignType::Main)) {
        keys.emplace(step.descriptionKey, "GameData/tutorial.json, " + step.taskId);
        if (step.subTask)
            keys.emplace(step.subTask->descriptionKey, "GameData/tutorial.json, " + step.subTask->taskId);
    }
    for (const SeasonDefinition& season : data.GetSeasonDefs())
        keys.emplace(season.nameKey, "src/data/CodedTables.cpp, season " + std::to_string(season.id));
    return keys;
}
}    // namespace

// Checks each text by itself first, then whether the tables' keys are among them. Faults are
// gathered in errors rather than ending the check, so one run shows them together.
void CheckTexts(const GameDataDomainController& data, const std::filesystem::path& folder,
                DataErrors& errors) {
    const std::vector<SourceText> texts = ReadTextSources(folder / "texts", errors);
    std::set<std::string> known;
    for (const SourceText& text : texts) {
        // Even a text with faults counts as known, or its key would be reported a second time as
        // absent.
        known.insert(text.key);
        CheckText(text, errors);
    }
    // Goes one way only: a text that no table names is no error. The map is sorted, so the
    // messages come in the order of the keys.
    for (const auto& [key, user] : KeysOfTables(data))
        if (!known.contains(key)) errors.Add(fmt::format("{}: there is no text {}", user, key));
}
