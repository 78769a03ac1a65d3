/*
 * Builds the overlay if there are views, then writes the inverse of a smoothed real frame time on
 * each update.
 */
#include "presentation/widgets/FPSOverlayUpdater.h"

#include "core/TextFormat.h"
#include "engine/scene/NodeFile.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Label.h"
#include "presentation/ViewProvider.h"

FIELDS(FPSOverlayUpdater, Component, required(target))

void FPSOverlayUpdater::CreateFPSOverlay(Services& services) {
    if (!services.Get<ViewProvider>().HasViews()) return;
    Object* overlay = services.Get<NodeFiles>().Build(services.Get<Scene>(), "ui/helper/fpsOverlay.view");
    if (overlay && NodeFiles::IsComplete(*overlay)) overlay->SetActive(true);
}

void FPSOverlayUpdater::Update() {
    // Moves a tenth of the way to the newest frame: from 0.020, a frame of 0.030 gives 0.021, so
    // one slow frame barely moves the number.
    m_deltaTime += (RealDeltaTime() - m_deltaTime) * 0.1f;
    if (m_deltaTime > 0) target->SetText(FormatNumber(1 / m_deltaTime, "0"));
}
