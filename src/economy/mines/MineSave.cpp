/*
 * Writes the built mines with their levels and stored items into the save, plus two records that
 * outlive the camp, and reads them back through the same controller. Both directions go through
 * kLevels, so a stat keeps one key for saving and loading. On loading, a mine has to be added
 * first, because levels and items are then set on the Mine that GetMine returns. The porter's
 * place and cargo are not written.
 */
#include "core/DataRow.h"
#include "core/JSONUtils.h"
#include "core/SaveSection.h"
#include "economy/mines/MineDomainController.h"

namespace {
// These keys stand in saves: renaming one cuts off the levels stored under the old name.
constexpr std::pair<const char*, MineStat> kLevels[] = {{"miningRate", MineStat::MiningRate},
                                                        {"shippingSpeed", MineStat::ShippingSpeed},
                                                        {"loadCapacity", MineStat::LoadCapacity}};

void SaveMines(Services& services, Json& node) {
    const auto& mineDC = services.Get<MineDomainController>();
    Json& mines = node["mines"] = Json::Array();
    for (const auto& pair : mineDC.MineMap()) {
        const Mine& mine = pair->mine;
        Json saved = Json::Object({{"id", mine.Id()}});
        for (const auto& [key, stat] : kLevels) saved[key] = mine.GetLevel(stat);
        Json& items = saved["items"] = Json::Object();
        for (const Item& item : mine.Storage()) items[EnumName(item.Type())] = item.quantity;
        mines.Add(std::move(saved));
    }
    node["maxMineId"] = mineDC.MainCampaignMaxUnlockedMine();
    node["lifetimeUnlockedOre"] = JSONUtils::EnumArrayToJSONArray(mineDC.GetAllTimeUnlockedOre());
}

void LoadMines(Services& services, const DataRow& node) {
    auto& mineDC = services.Get<MineDomainController>();
    for (const DataRow& saved : node.Rows("mines")) {
        const int id = saved.RequiredInt("id");
        mineDC.AddMine(id);
        Mine* mine = mineDC.GetMine(id);
        if (!mine) continue;    // the tables no longer know it
        for (const auto& [key, stat] : kLevels) mine->SetLevel(stat, saved.Int(key));
        // Items are stored by enum name, so a name that matches no ItemType is skipped and the
        // others still load.
        for (const auto& [name, quantity] : saved.GetJson()["items"].GetMembers())
            if (const auto type = EnumFromName<ItemType>(name)) mine->AddItem(*type, quantity.ToFloat());
    }
    mineDC.UpdateAllTimeMaxMine(node.Int("maxMineId"));
    const auto ores = JSONUtils::ToEnumArray<ItemType>(node.GetJson()["lifetimeUnlockedOre"]);
    // Without a readable list no ore is passed on, and the failure is reported.
    if (ores)
        mineDC.UpdateAllTimeUnlockedItems(*ores);
    else
        node.Named("Unlocked ore").Fail("\"lifetimeUnlockedOre\" names an ore that doesn't exist");
}

const SaveSection kMinesSection(SaveOrder::Mines, {"mines", "maxMineId", "lifetimeUnlockedOre"}, SaveMines,
                                LoadMines, SaveSection::Reset<MineDomainController>, Lives::AsLongAsTheCamp);
}    // namespace
