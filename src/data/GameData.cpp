/*
 * Turns the binary data file into typed definitions and hands them to GameDataDomainController.
 * PopulateFromFile fetches and decodes the bytes; PopulateFrom then runs the Read methods in a
 * fixed order and stops at the first that fails. Most of them walk a section with EachRow or
 * EachCampaign, build a local list and store it once the rows proved sound. Errors gather in the
 * shared m_errors, from which Succeeded() fills m_error. Tables that stand in code are set in
 * between, some in place of the file's.
 */
#include "data/GameData.h"

#include "core/GameFolders.h"
#include "core/GameVariant.h"
#include "data/BinaryJson.h"
#include "data/CodedTables.h"
#include "engine/base/Log.h"

#include <fmt/core.h>

#include <algorithm>
#include <set>

namespace {
// What a designer would call the row: "Main CopperBar", "Rocks 3".
std::string NameOfRow(const Json& row) {
    std::string name;
    // The keys' order sets the order of the words. A missing or null key adds nothing, not even a
    // space.
    for (const char* key : {"campaign", "campaignType", "type", "id", "posId", "taskId", "itemType"})
        if (row.HasNonNull(key)) name += (name.empty() ? "" : " ") + row[key].ToText();
    return name;
}

Json FloatsToJson(const std::vector<float>& values) {
    Json array = Json::Array();
    for (const float value : values) array.Add(value);
    return array;
}

// Many games may live in one program, one after the other, and all read the same file: once is enough.
const JsonResult& ReadTables(std::string bytes) {
    // One cache per thread, so no lock is needed. The returned reference holds its tables until
    // the same thread reads different bytes, which overwrite them.
    thread_local std::string known;
    thread_local JsonResult tables;
    // An empty known also means that nothing was read yet, so empty bytes are decoded each time. A
    // failed decode is kept too: the same bytes give the same error without a second try.
    if (known.empty() || bytes != known) {
        tables = ReadBinaryJson(bytes);
        known = std::move(bytes);
    }
    return tables;
}
}    // namespace

// Fails when the file is missing, can't be decoded or holds tables that PopulateFrom rejects. In
// the last case Succeeded() has already set m_error, so no branch here does.
bool GameData::PopulateFromFile(const std::string& filePath) {
    std::optional<std::string> bytes = m_folders->ReadGameFile("GameData/gameData.bytes");
    if (!bytes) {
        m_error = "there is no such file";
    } else if (const JsonResult& read = ReadTables(std::move(*bytes)); !read) {
        m_error = read.error;
    } else if (PopulateFrom(read.document)) {
        return true;
    }
    LogError(this, "Exception reading gamedata cache file {}: {}", filePath, m_error);
    return false;
}

// The first failure ends the read, and later tables are left as the store had them. m_errors isn't
// emptied here, so after a failed read another call on this object stops at Succeeded().
bool GameData::PopulateFrom(const Json& root) {
    if (!root.IsObject()) m_errors.Add("the file holds no tables");
    if (!Succeeded() || !ReadMines(root) || !ReadItems(root) || !ReadManagers(root) || !ReadProducers(root) ||
        !ReadSkills(root))
        return false;
    m_gameDataDC->SetPermanentSkills(CodedTables::PermanentTree());
    if (!ReadUpgradeSteps(root) || !ReadRooms(root) || !ReadTasks(root) || !ReadTutorial(root) ||
        !ReadOrders(root) || !ReadDailyOrderItems(root) || !ReadEventsData(root))
        return false;
    m_gameDataDC->SetSeasonTasksDefs(CodedTables::SeasonPassTasks());
    m_gameDataDC->SetSeasonDefs(CodedTables::Seasons());
    return true;
}

// Calls read for each row until one leaves an error. Places count from 1: a third mine with
// campaign Main and id 3 is "mines, row 3 (Main 3)". A missing section is no error, but one that
// isn't a list is. The callback ends before errors are looked at, so a bad row may already be in
// the caller's list; that is why callers store it on success alone.
template <class Read>
bool GameData::EachRow(const Json& rows, std::string_view section, Read read) {
    if (!rows.IsAbsent() && !rows.IsArray()) m_errors.Add(fmt::format("{}: must be a list", section));
    int number = 0;
    for (const Json& row : rows.GetItems()) {
        const std::string name = NameOfRow(row);
        const std::string place =
            fmt::format("{}, row {}{}", section, ++number, name.empty() ? "" : " (" + name + ")");
        read(DataRow(row, place, m_errors));
        if (!m_errors.Empty()) break;
    }
    return Succeeded();
}

// Goes by the enum's order, not the file's. A campaign that is absent or null is skipped, and a
// name in the file that matches no campaign is passed over without an error.
template <class Read>
bool GameData::EachCampaign(const Json& section, Read read) {
    for (const EnumEntry& campaign : EnumEntries<CampaignType>())
        if (section.HasNonNull(campaign.name))
            if (!read(static_cast<CampaignType>(campaign.value), section[campaign.name])) return false;
    return true;
}

bool GameData::Succeeded() {
    if (!m_errors.Empty()) m_error = m_errors.Messages().front();
    return m_errors.Empty();
}

bool GameData::ReadMines(const Json& root) {
    GameDataDomainController::ByCampaign<std::vector<MineDefinition>> mines;
    // Ids are unique within a campaign, not across them: Main 3 and Rocks 3 can both stand, a
    // second Main 3 fails its row.
    std::set<std::pair<CampaignType, int>> known;
    const bool success = EachRow(root["mines"], "mines", [&](const DataRow& row) {
        MineDefinition mine = MineDefinition::Factory::Create(row);
        if (!known.emplace(mine.campaignType, mine.id).second)
            row.Fail("there is a mine with this id already");
        mines[mine.campaignType].push_back(std::move(mine));
    });
    if (success) m_gameDataDC->SetMineDefinitions(std::move(mines));
    return success;
}

// Goes over the same rows twice, for definitions and then for recipes. The definitions are stored
// in between, so they stay even when a recipe fails.
bool GameData::ReadItems(const Json& root) {
    std::vector<ItemDefinition> items;
    std::set<std::pair<CampaignType, ItemType>> known;
    if (!EachRow(root["items"], "items", [&](const DataRow& row) {
            items.push_back(ItemDefinition::Factory::Create(row));
            if (!known.emplace(items.back().campaignType, items.back().type).second)
                row.Fail("there is a row for this item already");
        }))
        return false;
    m_gameDataDC->SetItemDefinitions(std::move(items));

    std::vector<ItemRecipe> recipes;
    const bool isUnlockedFree = m_variant->hasChapters;
    if (!EachRow(root["items"], "items", [&](const DataRow& row) {
            std::optional<ItemRecipe> recipe = ItemRecipe::Factory::Create(row);
            // An item without a recipe is no error; GetRecipe gives null for it later.
            if (!recipe) return;
            if (isUnlockedFree) recipe->OverrideUnlockCost(0);
            recipes.push_back(std::move(*recipe));
        }))
        return false;
    m_gameDataDC->SetItemRecipes(std::move(recipes));
    return true;
}

bool GameData::ReadManagers(const Json& root) {
    const Json& rows = root["managers"];
    m_gameDataDC->SetManagerDefinitions(MetaManagerDefinitions::Factory::Create());
    // The length of the first row's cardPrice sets how many levels are made, and this one list
    // serves the whole main campaign, whatever the length of its other rows' prices.
    const Json levels = FloatsToJson(CodedTables::MainManagerLevels(rows.At(0)["cardPrice"].Size()));

    std::vector<ManagerDefinition> managers;
    const bool success = EachRow(rows, "managers", [&](const DataRow& row) {
        if (row.Name<CampaignType>("campaignType") != CampaignType::Main) {
            managers.push_back(ManagerDefinition::Factory::Create(row));
            return;
        }
        // The coded levels take the place of the row's own statValue before the factory sees it.
        // Keeping the old Place lets an error still point to the row in the file.
        Json withLevels = row.GetJson();
        withLevels["statValue"] = levels;
        managers.push_back(ManagerDefinition::Factory::Create(DataRow(withLevels, row.Place(), m_errors)));
    });
    if (success) m_gameDataDC->SetManagerDefinitions(std::move(managers));
    return success;
}

bool GameData::ReadProducers(const Json& root) {
    std::vector<ItemProducerDefinition> producers;
    const bool success = EachRow(root["producers"], "producers", [&](const DataRow& row) {
        ItemProducerDefinition producer = ItemProducerDefinition::Factory::Create(row);
        // Producers share one list, so a type may stand once in the whole table, not once per
        // campaign.
        if (std::any_of(producers.begin(), producers.end(),
                        [&](const ItemProducerDefinition& other) { return other.type == producer.type; }))
            row.Fail("there is a row for this producer already");
        producers.push_back(std::move(producer));
    });
    if (success) m_gameDataDC->SetItemProducerDefinitions(std::move(producers));
    return success;
}

bool GameData::ReadSkills(const Json& root) {
    SkillNodes nodes;
    if (!EachRow(root["skills"], "skills",
                 [&](const DataRow& row) { nodes.push_back(SkillNodeFactory::CreateNode(row)); }))
        return false;
    SkillNodeFactory::PopulateSkillData(nodes);
    m_gameDataDC->SetBuildSkills(std::move(nodes));
    return true;
}

bool GameData::ReadUpgradeSteps(const Json& root) {
    const DataRow beacon(root["beacon"], "beacon", m_errors), colony(root["colony"], "colony", m_errors);
    // These are single objects, not lists. The store is filled before the errors are checked, so
    // values of a failed read can reach it, unlike in the row readers.
    m_gameDataDC->SetBeaconStatModDataDefinition(StatModDataDefinition::Factory::Create(beacon));
    m_gameDataDC->SetBeaconMineSetUpgradePrices(beacon.Ints("upgradePrice"));
    m_gameDataDC->SetColonyStatModDataDefinition(StatModDataDefinition::Factory::Create(colony));
    return Succeeded();
}

bool GameData::ReadRooms(const Json& root) {
    std::vector<RoomDefinition> rooms;
    const bool isHalved = !m_variant->hasChapters;
    const bool success = EachRow(root["rooms"], "rooms", [&](const DataRow& row) {
        RoomDefinition room = RoomDefinition::Factory::Create(row);
        if (isHalved && room.type == RoomType::Classroom)
            for (float& value : room.bonusValuesDefinition.values) value = (value - 1) * 0.5f + 1;
        if (std::any_of(rooms.begin(), rooms.end(),
                        [&](const RoomDefinition& other) { return other.type == room.type; }))
            row.Fail("there is a row for this room already");
        rooms.push_back(std::move(room));
    });
    if (success) m_gameDataDC->SetRoomDefinitions(std::move(rooms));
    return success;
}

bool GameData::ReadTasks(const Json& root) {
    GameDataDomainController::ByCampaign<std::vector<TaskDefinition>> tasks;
    const bool success = EachCampaign(root["tasks"], [&](CampaignType campaign, const Json& rows) {
        std::vector<TaskDefinition>& list = tasks[campaign];
        return EachRow(rows, "tasks of " + EnumName(campaign), [&](const DataRow& row) {
            // The size before the push numbers the task, from 0 in each campaign, so moving rows
            // in the file renumbers tasks.
            list.push_back(TaskDefinition::Factory::Create(static_cast<int>(list.size()), row));
        });
    });
    if (success) m_gameDataDC->SetTaskDefinitions(std::move(tasks));
    return success;
}

bool GameData::ReadTutorial(const Json& root) {
    std::vector<TutorialStepDefinition> steps;
    const bool hasChapters = m_variant->hasChapters;
    const bool success = EachRow(root["tutorial"], "tutorial", [&](const DataRow& row) {
        TutorialStepDefinition step = m_stepFactory->Create(row);
        // These steps are left out in a variant without chapters. The step is built first either
        // way, so a faulty row ends the read even if it would have been left out.
        const bool needsChapters = step.type == TutorialStepType::UNLOCK_CHAPTER ||
                                   step.type == TutorialStepType::UNLOCK_ROOM ||
                                   step.type == TutorialStepType::COMPLETE_ORDER;
        if (hasChapters || !needsChapters) steps.push_back(std::move(step));
    });
    if (success) m_gameDataDC->SetTutorialStepsDefinitions(std::move(steps));
    return success;
}

bool GameData::ReadOrders(const Json& root) {
    GameDataDomainController::ByCampaign<GameDataDomainController::ChapterOrders> orders;
    const bool success = EachCampaign(root["orders"], [&](CampaignType campaign, const Json& chapters) {
        for (size_t chapter = 0; chapter < chapters.Size(); ++chapter) {
            // A chapter without orders still gets an empty list, because GetOrders finds a chapter
            // by its index.
            std::vector<Order>& list = orders[campaign].emplace_back();
            const std::string section = fmt::format("orders of {}, chapter {}", EnumName(campaign), chapter);
            if (!EachRow(chapters.At(chapter), section, [&](const DataRow& row) {
                    Order order{.id = static_cast<int>(list.size()),
                                .tier = row.Int("tier"),
                                .itemType = row.Name<ItemType>("itemType"),
                                .quantity = row.RequiredFloat("itemQty"),
                                .reward = {},
                                .rewardCoeff = row.Float("rewardCoeff")};
                    // With an empty rewardType the reward stays empty and rewardQty isn't read.
                    if (!row.Text("rewardType").empty())
                        order.reward = {row.Name<CurrencyType>("rewardType"), row.Amount("rewardQty")};
                    list.push_back(std::move(order));
                }))
                return false;
        }
        return true;
    });
    if (!success) return false;

    // Chapters count from 0, so chapters[1] is the second. The file must still hold it, or the
    // index would lie past the end; its rows were checked above even though the coded orders
    // replace them.
    if (m_variant->hasTribeMenu) {
        GameDataDomainController::ChapterOrders& chapters = orders[CampaignType::Main];
        if (chapters.size() < 2)
            m_errors.Add("orders of Main: there must be at least 2 chapters");
        else
            chapters[1] = CodedTables::FirstChapterOrders();
    }
    m_gameDataDC->SetOrders(std::move(orders));
    return Succeeded();
}

bool GameData::ReadDailyOrderItems(const Json& root) {
    std::vector<DailyOrderItemData> items;
    // The same rows that ReadItems went through. It has refused duplicates already, so there is no
    // check here.
    const bool success = EachRow(root["items"], "items", [&](const DataRow& row) {
        items.push_back(DailyOrderItemData::Factory::Create(row));
    });
    if (success) m_gameDataDC->SetDailyOrdersItemData(std::move(items));
    return success;
}

bool GameData::ReadEventsData(const Json& root) {
    GameDataDomainController::ByCampaign<GameDataDomainController::EventTables> data;
    const bool success = EachCampaign(root["eventsData"], [&](CampaignType campaign, const Json& tables) {
        const DataRow row(tables, "eventsData of " + EnumName(campaign), m_errors);
        // A member's name becomes the id that GetEventData takes, and its value the list of
        // amounts. Add gives false when the name is taken.
        for (const auto& [name, values] : tables.GetMembers())
            if (!data[campaign].Add(name, row.Amounts(name))) row.Fail("two tables are named " + name);
        return Succeeded();
    });
    if (success) m_gameDataDC->SetEventsData(std::move(data));
    return success;
}
