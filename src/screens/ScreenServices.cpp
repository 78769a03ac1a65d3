#include "screens/ScreenServices.h"

#include "engine/base/Services.h"
#include "screens/economy/mine/MineRenderData.h"

void AddScreenServices(Services& services) {
    services.Add<MineUpgradeableVectorRenderData::Factory>();
}
