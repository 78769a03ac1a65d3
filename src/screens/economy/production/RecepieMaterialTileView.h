#pragma once

#include "presentation/widgets/BaseTileView.h"

class RecipeMaterialProductionWidget;
class UILocalizedText;
struct RecipeMaterialRenderData;

// One material of a recipe or a plan.
class RecepieMaterialTileView : public Tile<RecipeMaterialRenderData> {
protected:
    void Show(const RecipeMaterialRenderData& data) override;
    void Update() override;    // the stock changes while the tile is shown

private:
    UILocalizedText* m_nameLabel = nullptr;
    UILocalizedText* m_quantityLabel = nullptr;
    RecipeMaterialProductionWidget* m_producedNow = nullptr;

    HAS_FIELDS(RecepieMaterialTileView);
};

// Turns by jerks like a cogwheel: something is being made.
class RecipeMaterialProductionWidget : public Component {
protected:
    void OnSwitchOn() override;

private:
    HAS_FIELDS(RecipeMaterialProductionWidget);
};
