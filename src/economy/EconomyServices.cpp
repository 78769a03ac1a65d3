#include "economy/EconomyServices.h"

#include "engine/base/Services.h"

void AddEconomyServices(Services&) {}
