#include "core/CoreServices.h"

#include "engine/base/Services.h"

void AddCoreServices(Services&) {}
