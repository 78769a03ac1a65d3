#pragma once

#include "core/Dispatch.h"

// Tells the analytics services what the player does.
class AnalyticsTelemetryHandler : public DispatchHandler {
public:
    void ItitializeMMPOnly() {}
    void Initialize() {}
};
