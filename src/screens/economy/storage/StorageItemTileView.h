#pragma once

#include "core/ItemType.h"
#include "presentation/widgets/BaseTileView.h"

class Image;
class MarketBonusWidget;
class Slider;
class UILocalizedText;
struct StorageItemRenderData;

// One good in the storage's lists.
class StorageItemTileView : public Tile<StorageItemRenderData, SelectableTileView> {
public:
    ItemType GetItemType() const;    // Undefined until it is filled

protected:
    void Show(const StorageItemRenderData& data) override;
    void Update() override { UpdateValues(); }

private:
    void UpdateValues();

    UILocalizedText* m_titleLabel = nullptr;
    UILocalizedText* m_quantityLabel = nullptr;
    Object* m_autoSellLabel = nullptr;
    Image* m_isMaterialIcon = nullptr;    // of the building that is using it
    Slider* m_productionSlider = nullptr;
    UILocalizedText* m_productionCountLabel = nullptr;
    UILocalizedText* m_productionTimerLabel = nullptr;
    MarketBonusWidget* m_marketBonusWidget = nullptr;
    bool m_showNextMarket = false;    // what it will be worth, not what it is

    HAS_FIELDS(StorageItemTileView);
};
