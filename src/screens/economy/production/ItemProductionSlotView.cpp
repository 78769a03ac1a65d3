/*
 * Switches one slot between its two faces, a button for choosing a recipe and a tile for the
 * running process, of which just one is active at a time.
 */
#include "screens/economy/production/ItemProductionSlotView.h"

#include "engine/ui/Graphic.h"
#include "presentation/widgets/BaseButton.h"
#include "screens/economy/production/ItemProductionProcessRenderData.h"
#include "screens/economy/production/ItemProductionProcessTileView.h"

FIELDS(ItemProductionSlotView, Component, required(m_selectRecipeButton), required(m_emptySlotImage),
       required(m_processTile))

void ItemProductionSlotView::SetData(const std::shared_ptr<ItemProductionProcessRenderData>& data,
                                     std::string_view emptySlotText, std::string_view emptySlotPicture,
                                     ResourceLoader& resourceLoader, std::function<void()> onSelectRecipe) {
    m_selectRecipeButton->GetObject().SetActive(!data);
    m_processTile->GetObject().SetActive(data != nullptr);
    // The empty slot's text, picture and callback go unused here; taps on a running tile rely on
    // what the caller put into the data.
    if (data) return m_processTile->SetProcess(data, resourceLoader);
    // Hiding the tile is not enough: it is cleared too, so that it does not hold on to the process
    // shown before.
    m_processTile->Clear();
    m_selectRecipeButton->SetText(emptySlotText);
    m_emptySlotImage->SetPicture(emptySlotPicture);
    m_selectRecipeButton->ResetListener(std::move(onSelectRecipe));
}

void ItemProductionSlotView::Shutdown() { m_processTile->Clear(); }
