/*
 * Shows a running process in a tile and keeps it current. SetProcess stores the data and sets what
 * stays fixed, then Refresh, which also runs on each Update, asks the data's functions for stock,
 * progress and time. DestroyWidgets drops the data again, which silences Refresh.
 */
#include "screens/economy/production/ItemProductionProcessTileView.h"

#include "engine/ui/Graphic.h"
#include "engine/ui/Slider.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/economy/production/ItemProductionProcessRenderData.h"
#include "screens/progression/chiefs/Manager20TileView.h"

FIELDS(ItemProductionProcessTileView, RecipeTileView, required(m_quantityLabel), required(m_progressSlider),
       required(m_stopButton), required(m_noManager), required(m_managerTile), optional(m_boostedGlow0),
       optional(m_boostedGlow1))

void ItemProductionProcessTileView::SetProcess(std::shared_ptr<ItemProductionProcessRenderData> process,
                                               ResourceLoader& resourceLoader) {
    // The process must not be null, as it is used without a check below; a free slot never gets
    // this far.
    m_process = std::move(process);
    InitWidgets(m_process, resourceLoader);
    // stopProductionClicked is handed over here, so the panel must have set it before calling
    // SetProcess.
    m_stopButton->ResetListener(m_process->stopProductionClicked);
    m_managerTile->ShowOrClear(m_process->managerRenderData, *m_noManager, resourceLoader);
    // The two may share objects.
    for (const auto* glows : {&m_boostedGlow0, &m_boostedGlow1})
        for (Object* glow : *glows) glow->SetActive(false);
    // Switching on waits until both sets are dark, or a shared object could be turned off again.
    if (m_process->productionBoosted)
        for (Object* glow : m_process->boostColorType == 0 ? m_boostedGlow0 : m_boostedGlow1)
            glow->SetActive(true);
    Refresh();
}

void ItemProductionProcessTileView::Refresh() {
    // Update may come before the first process is set or after it was dropped.
    if (!m_process) return;
    m_quantityLabel->SetText(m_process->itemQuantityFunc());
    m_progressSlider->SetValue(m_process->elapsedTimePercentageFunc());
    m_productionTimeLabel->SetText(m_process->timeLeftFunc());
}

void ItemProductionProcessTileView::DestroyWidgets() {
    m_stopButton->ResetListeners();
    m_managerTile->Shutdown();
    RecipeTileView::DestroyWidgets();
    m_contextData = m_process = nullptr;    // it may be gone
}
