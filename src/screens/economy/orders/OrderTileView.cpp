/*
 * Fills the tile of an order in two steps: Show sets what is fixed until new data comes, and
 * Refresh sets the quantity and the button from live values. Update calls Refresh as well, so
 * goods that arrive or are spent show up without new data.
 */
#include "screens/economy/orders/OrderTileView.h"

#include "core/BigAmount.h"
#include "core/IdleNotation.h"
#include "engine/ui/Graphic.h"
#include "presentation/currency/UICurrencyItem.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/economy/orders/OrderRenderData.h"
#include "screens/economy/production/RecepieMaterialTileView.h"

FIELDS(OrderTileView, BaseTileView, optional(m_alternateBackground), required(m_quantityLabel),
       required(m_itemNameLabel), required(m_rewardIcon), required(m_rewardCaption), required(m_rewardLabel),
       required(m_producedNow))

void OrderTileView::Show(const OrderRenderData& data) {
    // Index 0 is plain, 1 has the background, 2 is plain again.
    if (m_alternateBackground) m_alternateBackground->SetActive(data.index % 2 == 1);
    m_itemNameLabel->SetText(data.itemName);

    const bool showsReward = !data.completed && data.rewardType != CurrencyType::Undefined;
    m_rewardIcon->GetObject().SetActive(showsReward);
    if (showsReward) m_rewardIcon->SetPicture(UICurrencyItem::PictureOf(data.rewardType));
    m_rewardCaption->SetActive(showsReward);
    m_rewardLabel->GetObject().SetActive(showsReward);
    m_rewardLabel->SetText(data.rewardQuantity);
    m_producedNow->GetObject().SetActive(!data.completed && data.producedNow);
    m_button->GetObject().SetActive(!data.completed);
    Refresh();
}

void OrderTileView::Refresh() {
    const OrderRenderData* data = Data();
    // Update may run while the tile has no data.
    if (!data) return;
    m_button->SetInteractable(data->canBeDeliveredFunc());
    // A delivered order shows just the amount it took; the stock no longer matters to it.
    m_quantityLabel->SetText(data->completed
                                 ? FloatExtensions::ToIdleString(data->requiredQuantity)
                                 : idleNotation::OutOf(data->currentQuantityFunc(), data->requiredQuantity));
}
