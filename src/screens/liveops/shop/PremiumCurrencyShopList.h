#pragma once

#include "presentation/widgets/ScrollListProvider.h"
#include "screens/liveops/shop/PremiumCurrencyShopItemRenderData.h"
#include "screens/liveops/shop/PremiumCurrencyShopItemTileView.h"

// All packs of gems, in the shop and in their own popup. A plain member of whatever shows them.
class PremiumCurrencyShopList {
public:
    using Items = std::vector<std::shared_ptr<PremiumCurrencyShopItemRenderData>>;
    using Tapped = std::function<void(const PremiumCurrencyShopItemRenderData&)>;

    void Show(PremiumCurrencyShopItemTileView& itemTemplate, Items items, ResourceLoader& loader,
              const Tapped& onTapped);
    void Clear() { m_hardCurrencyScrollList.Shutdown(); }

private:
    Items m_items;
    ScrollListProvider<PremiumCurrencyShopItemTileView> m_hardCurrencyScrollList;
};
