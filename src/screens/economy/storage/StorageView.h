#pragma once

#include "presentation/HudView.h"
#include "presentation/IResetable.h"
#include "presentation/widgets/BaseToggle.h"
#include "presentation/widgets/DoubleTap.h"
#include "presentation/widgets/ScrollListProvider.h"
#include "screens/economy/storage/StorageItemTileView.h"
#include "screens/economy/storage/StorageRenderData.h"

class CoroutineController;
class MarketChancesComponent;
class SessionPrefs;
class StorageCraftWidget;
class StorageMinableWidget;
class StorageOreSourcesWidget;
class StorageSellWidget;
class UITimer;

// The goods of the camp in tabs, with what can be done with the chosen one; and the market. Remembers tab and
// choice until the camp is sold.
class StorageView : public HudView, public IResetable {
public:
    NESTED_ENUM(ToggleType, Undefined, Ore, Bar, Item, Market)
    using ItemPtr = std::shared_ptr<StorageItemRenderData>;

    int DefaultDepth() const override { return 100; }
    void Initialize(StorageRenderData data);
    void SetMarket(StorageRenderData data);          // new prices
    void RecreateMarket(StorageRenderData data);     // the player has called them, and sees them come
    void UpdateSelectedItem(const ItemPtr& item);    // in place of the entry of the same kind
    void SetFilter(ToggleType tab);
    void ClearSelection();
    void Reset() override;
    void OfferAll() override;

    void SetNoSelectionLabelActive(bool active) { m_noSelectionLabel->SetActive(active); }
    void SetUnlockNextAreaLabelActive(bool active) { m_unlockNextAreaLabel->SetActive(active); }
    void SetSellingLabelActive(bool active) { m_sellingLabel->SetActive(active); }
    StorageSellWidget& SellWidget() const { return *m_sellWidget; }
    StorageCraftWidget& CraftWidget() const { return *m_craftWidget; }
    StorageMinableWidget& MinableWidget() const { return *m_minableWidget; }
    StorageOreSourcesWidget& OreSourcesWidget() const { return *m_oreSourcesWidget; }
    ResourceLoader& Loader() { return m_resourceLoader; }

    // Tiles have names too: "ITEM:Copper" is the button of that good, "ITEM_TOGGLE:0" the first tile.
    Object* GetChildObjectByName(std::string_view name) override;

    Event<StorageItemRenderData&> onItemSelected;
    Event<> onSelectionCleared;
    Event<> onMarketResetClicked;

protected:
    void WireWidgets() override;
    void OnRelease() override;

private:
    struct Tab;
    static const Tab kTabs[];
    using ItemList = ScrollListProvider<StorageItemTileView>;

    void HandleToggle(ToggleType tab);
    void ShowTabs();
    void ApplyFilter();
    void ShowMarket();
    void RebuildItems();
    void GroupItems();
    void BuildMarket();
    void FillMarket(ItemList& list, StorageItemTileView* tileTemplate, const StorageRenderData::Items& items,
                    const std::vector<Object*>& groups);
    void SetMarketVisible(bool visible);
    void HandleTileClicked(const ItemPtr& item);
    void SetSelected(const ItemPtr& item);
    void RestoreSelection();
    StorageItemTileView* TileOf(ItemType type) const;

    Injected<CoroutineController> m_coroutineController;
    Injected<SessionPrefs> m_sessionPrefs;

    BaseToggle* m_oreFilterToggle = nullptr;
    BaseToggle* m_refinedFilterToggle = nullptr;
    BaseToggle* m_craftedFilterToggle = nullptr;
    BaseToggle* m_marketFilterToggle = nullptr;
    BaseToggleGroup m_tabs;
    Object* m_titleLabel = nullptr;    // in place of the tabs, where all goods are ores

    Object* m_itemPanel = nullptr;    // list and details
    ScrollView* m_itemScroll = nullptr;
    StorageItemTileView* m_itemTemplate = nullptr;
    std::vector<Object*> m_tierTitles;    // common, rare, precious, legendary
    Object* m_noSelectionLabel = nullptr;
    Object* m_unlockNextAreaLabel = nullptr;
    Object* m_sellingLabel = nullptr;
    UILocalizedText* m_lockedLabel = nullptr;    // why there is no list
    StorageSellWidget* m_sellWidget = nullptr;
    StorageCraftWidget* m_craftWidget = nullptr;
    StorageMinableWidget* m_minableWidget = nullptr;
    StorageOreSourcesWidget* m_oreSourcesWidget = nullptr;

    Object* m_marketPanel = nullptr;
    UITimer* m_marketTimer = nullptr;
    BaseButton* m_marketRefreshButton = nullptr;
    Object* m_marketRefreshing = nullptr;
    Object* m_marketContainer = nullptr;
    std::vector<Object*> m_marketGroups;    // ores, bars, items
    StorageItemTileView* m_marketItemTemplate = nullptr;
    Object* m_nextMarketTitle = nullptr;
    Object* m_nextMarketContainer = nullptr;
    std::vector<Object*> m_nextMarketGroups;
    StorageItemTileView* m_nextMarketItemTemplate = nullptr;
    MarketChancesComponent* m_marketChances = nullptr;

    ItemList m_itemList, m_marketList, m_nextMarketList;
    StorageRenderData m_renderData;
    StorageRenderData::Items m_listRenderData;    // of the current tab
    ToggleType m_currentTab = ToggleType::Undefined;
    ScreenLock m_lock;    // while a new market comes
    ItemPtr m_selectedItem;
    DoubleTap m_doubleTap;

    HAS_FIELDS(StorageView);
};
