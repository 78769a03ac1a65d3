/*
 * Starts the analytics handler, wholly or in part; only the whole start registers it for records.
 */
#include "core/TelemetryDispatch.h"

#include "services/online/AnalyticsTelemetryHandler.h"

void TelemetryDispatch::ItitializeMMPOnly() { m_analyticsHandler->ItitializeMMPOnly(); }

void TelemetryDispatch::Initialize() {
    m_analyticsHandler->Initialize();
    RegisterHandler(*m_analyticsHandler);
}
