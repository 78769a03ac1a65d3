#include "presentation/widgets/FPSOverlayUpdater.h"

#include "core/TextFormat.h"
#include "engine/ui/Label.h"

FIELDS(FPSOverlayUpdater, Component, required(target))

void FPSOverlayUpdater::Update() {
    m_deltaTime += (RealDeltaTime() - m_deltaTime) * 0.1f;
    if (m_deltaTime > 0) target->SetText(FormatNumber(1 / m_deltaTime, "0"));
}
