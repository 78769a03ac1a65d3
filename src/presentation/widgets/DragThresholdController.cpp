/*
 * Raises the drag threshold once, in proportion to the screen's density.
 */
#include "presentation/widgets/DragThresholdController.h"

#include "engine/input/Pointer.h"
#include "engine/platform/Engine.h"

#include <algorithm>

void DragThresholdController::Initialize() {
    m_pointerEvents->SetDragThreshold(ThresholdFor(m_engine->Dpi(), m_pointerEvents->DragThreshold()));
}

int DragThresholdController::ThresholdFor(float dotsPerInch, int configured) {
    // A configured 10 becomes 320 * 10 / 160 = 20 at 320 dots per inch; at 160 or fewer, or at 0,
    // it stays 10.
    return std::max(configured, static_cast<int>(dotsPerInch * static_cast<float>(configured) / 160));
}
