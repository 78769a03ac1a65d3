#include "screens/ScreenServices.h"

#include "engine/base/Services.h"
#include "screens/economy/boost/BoosterWidgetRenderData.h"
#include "screens/economy/items/ItemRenderData.h"
#include "screens/economy/mine/MinableItemRenderData.h"
#include "screens/economy/mine/MineRenderData.h"

void AddScreenServices(Services& services) {
    services.Add<BoosterWidgetRenderData::Factory>();
    services.Add<ItemRenderData::Factory>();
    services.Add<MinableItemRenderData::Factory>();
    services.Add<MineUpgradeableVectorRenderData::Factory>();
}
