#include "progression/ProgressionServices.h"

#include "engine/base/Services.h"

void AddProgressionServices(Services&) {}
