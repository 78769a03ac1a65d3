#pragma once

#include "core/Dispatch.h"
#include "engine/base/Services.h"

class AnalyticsTelemetryHandler;

// The bus on which the game tells analytics what the player does. Before Initialize nobody listens.
class TelemetryDispatch : public Dispatch {
public:
    void ItitializeMMPOnly();    // attribution alone; records are still dropped
    void Initialize();

private:
    Injected<AnalyticsTelemetryHandler> m_analyticsHandler;
};
