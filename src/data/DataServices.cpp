#include "data/DataServices.h"

#include "engine/base/Services.h"

void AddDataServices(Services&) {}
