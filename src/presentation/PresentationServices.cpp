#include "presentation/PresentationServices.h"

#include "engine/base/Services.h"

void AddPresentationServices(Services&) {}
