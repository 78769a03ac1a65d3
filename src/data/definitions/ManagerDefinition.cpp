/*
 * Turns a table row into a manager, with its multiplier for each level and the price of each
 * promotion. The plain columns come first, so that a row with too few prices still returns them,
 * only without levels.
 */
#include "data/definitions/ManagerDefinition.h"

#include "core/DataRow.h"

#include <fmt/core.h>

ManagerDefinition ManagerDefinition::Factory::Create(const DataRow& row) {
    ManagerDefinition manager;
    manager.id = row.RequiredInt("id");
    manager.campaignType = row.Name<CampaignType>("campaignType");
    manager.managerType = row.Name<ManagerType>("managerType");
    manager.managerRarity = row.Name<ManagerRarity>("managerRarity");
    manager.unlocksAtChapter = row.RequiredInt("chapterUnlock");
    manager.unlocksAtMine = row.RequiredInt("mineUnlock");
    manager.nameKey = row.Text("name");
    manager.nicknameKey = row.Text("nickname");
    manager.description1Key = row.Text("description1");
    manager.description2Key = row.Text("description2");
    // At least two digits: id 7 gives "orc07", id 12 gives "orc12".
    manager.iconKey = fmt::format("tex.avatar.orc{:02}", manager.id);
    manager.stat = row.Name<ManagerStat>("stat");
    manager.objectIds = row.Text("tier");
    manager.generationOrder = row.RequiredInt("order");

    const std::vector<float> values = row.Floats("statValue");
    const std::vector<int> cards = row.Ints("cardPrice");
    const std::vector<BigAmount> valor = row.Amounts("currencyPrice");
    // The first level has no price, so 5 values need 4 prices. Without the test for empty, 0 - 1
    // would wrap round to a huge size_t.
    const size_t promotions = values.empty() ? 0 : values.size() - 1;
    if (values.empty() || cards.size() < promotions || valor.size() < promotions) {
        row.Fail(fmt::format("{} levels need {} prices in cards and in valor", values.size(), promotions));
        return manager;
    }
    std::vector<ManagerPromotePrice> prices;
    prices.reserve(promotions);
    // Prices beyond the last promotion are ignored.
    for (size_t i = 0; i < promotions; ++i) prices.push_back({cards[i], valor[i]});
    manager.managerMultiplierValue = Levels(values, std::move(prices));
    return manager;
}
