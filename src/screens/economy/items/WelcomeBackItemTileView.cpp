/*
 * Writes a good's amount into its tile in the short idle notation; Show gets its data already
 * typed, so it needs no cast.
 */
#include "screens/economy/items/WelcomeBackItemTileView.h"

#include "core/IdleNotation.h"
#include "engine/ui/Graphic.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/economy/items/ItemRenderData.h"

FIELDS(WelcomeBackItemTileView, BaseTileView, required(m_quantityLabel))

void WelcomeBackItemTileView::Show(const ItemRenderData& data) {
    m_quantityLabel->SetText(FloatExtensions::ToIdleString(data.quantity, "0.", true));
}
