/*
 * Fills the tile of one material and turns its production mark in steps. Show writes the fixed
 * parts and ends in Update, which asks the data for the quantity text again.
 */
#include "screens/economy/production/RecepieMaterialTileView.h"

#include "engine/ui/Graphic.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/economy/production/RecipeMaterialRenderData.h"

#include <glm/gtc/quaternion.hpp>

FIELDS(RecepieMaterialTileView, BaseTileView, optional(m_nameLabel), required(m_quantityLabel),
       optional(m_producedNow))
FIELDS(RecipeMaterialProductionWidget, Component)

void RecepieMaterialTileView::Show(const RecipeMaterialRenderData& data) {
    if (m_nameLabel) m_nameLabel->SetText(data.title);
    if (m_producedNow) m_producedNow->GetObject().SetActive(data.producedNow);
    Update();
}

void RecepieMaterialTileView::Update() {
    if (Data()) m_quantityLabel->SetText(Data()->materialQuantityFunc());
}

void RecipeMaterialProductionWidget::OnSwitchOn() {
    Run([this]() -> Routine {
        const Quat jerk = glm::angleAxis(glm::radians(-30.0f), Vec3(0, 0, 1));
        for (;;) {
            // Each step adds to the rotation already there, 30 degrees every 0.1 seconds, so a
            // full round takes 12 steps.
            SetLocalRotation(LocalRotation() * jerk);
            co_await RealSeconds{{0.1f}};
        }
    });
}
