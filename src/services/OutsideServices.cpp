#include "services/OutsideServices.h"

#include "engine/base/Services.h"

void AddOutsideServices(Services&) {}
