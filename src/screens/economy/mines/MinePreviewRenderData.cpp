/*
 * Builds the preview of one mine for one ore, taking its income from the mine's rates for all
 * ores.
 */
#include "screens/economy/mines/MinePreviewRenderData.h"

#include "economy/mines/MineDomainController.h"

MinePreviewRenderData MinePreviewRenderData::Factory::Create(int mineId, ItemType ore) const {
    MinePreviewRenderData data;
    data.unlocked = m_mineDC->IsMineUnlocked(mineId);
    data.mineId = mineId;
    // Without a mine the income stays 0.
    if (const Mine* mine = m_mineDC->GetMine(mineId)) {
        ItemCollection rates = m_itemCollectionFactory->Create();
        mine->GetItemRatesPerSecond(rates);
        data.income = rates.GetItemQuantity(ore);
    }
    return data;
}
