#include "screens/economy/production/ItemProductionProcessTileView.h"

#include "engine/base/Log.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Slider.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/economy/production/ItemProductionProcessRenderData.h"
#include "screens/progression/chiefs/Manager20TileView.h"

FIELDS(ItemProductionProcessTileView, RecipeTileView, required(m_quantityLabel), required(m_progressSlider),
       required(m_stopButton), required(m_noManager), required(m_managerTile), optional(m_boostedGlow0),
       optional(m_boostedGlow1))

void ItemProductionProcessTileView::WireWidgets() {
    const auto* data = dynamic_cast<const ItemProductionProcessRenderData*>(ContextData());
    if (!data) return LogError(this, "Invalid render data structure passed to ItemProductionProcessTileView");
    m_stopButton->ResetListener(data->stopProductionClicked);
    m_managerTile->ShowOrClear(data->managerRenderData, *m_noManager, *m_resourceLoader);
    // The two may share objects.
    for (const auto* glows : {&m_boostedGlow0, &m_boostedGlow1})
        for (Object* glow : *glows) glow->SetActive(false);
    if (data->productionBoosted)
        for (Object* glow : data->boostColorType == 0 ? m_boostedGlow0 : m_boostedGlow1)
            glow->SetActive(true);
    RecipeTileView::WireWidgets();
    Refresh();
}

void ItemProductionProcessTileView::Refresh() {
    const auto* data = dynamic_cast<const ItemProductionProcessRenderData*>(ContextData());
    if (!data) return;
    m_quantityLabel->SetText(data->itemQuantityFunc());
    m_progressSlider->SetValue(data->elapsedTimePercentageFunc());
    m_productionTimeLabel->SetText(data->timeLeftFunc());
}

void ItemProductionProcessTileView::DestroyWidgets() {
    m_stopButton->ResetListeners();
    m_managerTile->Shutdown();
    RecipeTileView::DestroyWidgets();
    m_contextData = nullptr;    // its process may be gone
}
