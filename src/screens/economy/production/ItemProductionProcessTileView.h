#pragma once

#include "screens/economy/production/RecipeTileView.h"

class Manager20TileView;
class Slider;
struct ItemProductionProcessRenderData;

// A furnace or workbench at work, and the way to stop it.
class ItemProductionProcessTileView : public RecipeTileView {
public:
    void SetProcess(std::shared_ptr<ItemProductionProcessRenderData> process, ResourceLoader& resourceLoader);

protected:
    void DestroyWidgets() override;
    void Update() override { Refresh(); }

private:
    void Refresh();

    UILocalizedText* m_quantityLabel = nullptr;
    Slider* m_progressSlider = nullptr;
    BaseButton* m_stopButton = nullptr;
    Object* m_noManager = nullptr;
    Manager20TileView* m_managerTile = nullptr;
    std::vector<Object*> m_boostedGlow0;    // of the smelter
    std::vector<Object*> m_boostedGlow1;    // of the workshop
    std::shared_ptr<ItemProductionProcessRenderData> m_process;

    HAS_FIELDS(ItemProductionProcessTileView);
};
