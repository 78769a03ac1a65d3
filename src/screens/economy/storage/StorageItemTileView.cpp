/*
 * Draws one item in the storage's lists. Show sets what holds until new data comes, such as name,
 * icons and market bonus, and UpdateValues, also called from Update, renews stock and production
 * progress. The optional fields let layouts leave out the material icon and the production
 * display.
 */
#include "screens/economy/storage/StorageItemTileView.h"

#include "core/IdleNotation.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Slider.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/economy/storage/MarketBonusWidget.h"
#include "screens/economy/storage/StorageItemRenderData.h"

FIELDS(StorageItemTileView, SelectableTileView, required(m_titleLabel), required(m_quantityLabel),
       required(m_autoSellLabel), optional(m_isMaterialIcon), optional(m_productionSlider),
       optional(m_productionCountLabel), optional(m_productionTimerLabel), required(m_marketBonusWidget),
       optional(m_showNextMarket))

ItemType StorageItemTileView::GetItemType() const { return Data() ? Data()->itemType : ItemType::Undefined; }

void StorageItemTileView::Show(const StorageItemRenderData& data) {
    m_titleLabel->SetText(data.labelString);
    if (m_isMaterialIcon) {
        m_isMaterialIcon->GetObject().SetActive(data.isMaterialNow);
        // Ore is smelted, all else is worked on.
        const bool isOre = data.producer == ItemProducerType::Mine;
        m_isMaterialIcon->SetPicture(isOre ? "tex.ui.refinery" : "tex.ui.workshop");
    }
    const bool unlocked = data.IsUnlocked();
    m_quantityLabel->GetObject().SetActive(unlocked);
    m_autoSellLabel->SetActive(unlocked && data.autoSell);
    // Locked recipes have no slots, nor has ore, so the slider appears only where the progress
    // functions are set.
    if (m_productionSlider)
        m_productionSlider->GetObject().SetActive(unlocked && data.productionSlotCount > 0);
    // The same tile serves both lists; the flag picks the factor, which is 1 if the market has
    // none for the item.
    m_marketBonusWidget->Initialize(m_showNextMarket ? data.nextMarketBonus : data.marketBonus);
    UpdateValues();
}

void StorageItemTileView::UpdateValues() {
    const StorageItemRenderData* data = Data();
    // Update can run before the tile has been given any data.
    if (!data) return;
    m_quantityLabel->SetText(FloatExtensions::ToIdleString(data->quantityFunc()));
    // This guards the calls below: with no slots the progress functions are empty. A layout that
    // has the slider must bring the count and timer labels as well, since they are used without a
    // check.
    if (!m_productionSlider || data->productionSlotCount == 0) return;
    m_productionSlider->SetValue(data->productionElapsedTimePercentageFunc());
    m_productionCountLabel->SetText(std::to_string(data->productionSlotCount));
    m_productionTimerLabel->SetText(data->productionTimeLeftFunc());
}
