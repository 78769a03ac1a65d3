/*
 * Writes the producers and the list of recipes ever unlocked into the save, and reads them back.
 * Loading builds each producer from its definition, fills it from its row and hands it to the
 * controller, where it replaces the one of its type. The unlocked list is merged in afterwards.
 */
#include "core/DataRow.h"
#include "core/JSONUtils.h"
#include "core/SaveSection.h"
#include "economy/production/ItemProductionDomainController.h"

namespace {
void SaveProduction(Services& services, Json& node) {
    const auto& productionDC = services.Get<ItemProductionDomainController>();
    Json& production = node["production"] = Json::Array();
    for (const auto& [type, producer] : productionDC.ItemProducers()) production.Add(producer->GetJSON());
    // Holds the list of the current campaign only.
    node["lifetimeUnlockedBarsAndItems"] =
        JSONUtils::EnumArrayToJSONArray(productionDC.GetAllTimeUnlockedItems());
}

void LoadProduction(Services& services, const DataRow& node) {
    auto& productionDC = services.Get<ItemProductionDomainController>();
    for (const DataRow& saved : node.Rows("production")) {
        std::unique_ptr<ItemProducer> producer =
            productionDC.CreateProducer(saved.Name<ItemProducerType>("type"));
        // A row whose type has no definition is skipped, and the controller keeps the producer it
        // has.
        if (!producer) continue;
        // Must come before AddProducer, which copies the recipes already unlocked at that moment.
        producer->PopulateJSON(saved.GetJson());
        productionDC.AddProducer(std::move(producer));
    }
    const auto items = JSONUtils::ToEnumArray<ItemType>(node.GetJson()["lifetimeUnlockedBarsAndItems"]);
    // Adds to what the producers brought along, without duplicates. If the list can't be read as a
    // whole, nothing of it is merged.
    if (items)
        productionDC.UpdateAllTimeUnlockedRecipe(*items);
    else
        node.Named("Unlocked recipes")
            .Fail("\"lifetimeUnlockedBarsAndItems\" names an item that doesn't exist");
}

const SaveSection kProductionSection(SaveOrder::Production, {"production", "lifetimeUnlockedBarsAndItems"},
                                     SaveProduction, LoadProduction,
                                     SaveSection::Reset<ItemProductionDomainController>,
                                     Lives::AsLongAsTheCamp);
}    // namespace
