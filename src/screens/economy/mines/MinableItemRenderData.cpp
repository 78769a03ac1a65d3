/*
 * Makes the tile data for the ores of a mine, comparing for each what is dug with what is carried
 * away. Rates and signs are fixed when Create runs, while the stock is read through a function
 * whenever the tile asks.
 */
#include "screens/economy/mines/MinableItemRenderData.h"

#include "core/IdleNotation.h"
#include "economy/mines/MineDomainController.h"
#include "progression/trees/MapModifierController.h"

std::vector<std::shared_ptr<MinableItemRenderData>> MinableItemRenderData::Factory::Create(
    const Mine& mine) const {
    ItemCollection delivered = m_itemCollectionFactory->Create();
    mine.GetItemRatesPerSecond(delivered);
    const bool showsGrowth = m_mapModController->IsFeatureUnlocked(MapFeature::ShowOreStockInreaseIcon);

    std::vector<std::shared_ptr<MinableItemRenderData>> ores;
    for (const Mine::MinableItem& ore : mine.MinableItems()) {
        const Item* item = mine.Storage().GetItem(ore.type);
        // An ore without an item in the mine's storage gets no tile.
        if (!item) continue;
        auto data = std::make_shared<MinableItemRenderData>();
        data->index = static_cast<int>(ores.size());
        data->imageKey = item->IconKey();
        data->labelString = item->NameKey();
        data->yield = ore.yield;
        data->miningRate = mine.GetMiningRate() * ore.yield;
        data->showMiningRate = m_mineDC->GetMaxItemCountPerMine() > 1;
        constexpr float kKeepsUp = 0.95f;    // share that the porter carries away
        // At 10 dug a second, 9.7 delivered is not piling up, as the limit is 9.5, yet the next
        // line counts it as growth if that icon is unlocked.
        data->isPilingUp = delivered.GetItemQuantity(ore.type) < kKeepsUp * data->miningRate;
        data->isOreStockIncrease = showsGrowth && delivered.GetItemQuantity(ore.type) < data->miningRate;
        // Keeps the id and not the mine, and looks it up at each call, so a mine that is gone
        // yields 0 instead of a dangling reference.
        data->quantityStringFunc = [mines = m_mineDC.get(), id = mine.Id(), type = ore.type] {
            const Mine* mine = mines->GetMine(id);    // none in another camp
            return FloatExtensions::ToIdleString(mine ? mine->Storage().GetItemQuantity(type) : 0, "0.",
                                                 true);
        };
        ores.push_back(std::move(data));
    }
    return ores;
}
