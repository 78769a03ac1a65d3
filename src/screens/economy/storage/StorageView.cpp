/*
 * Shows the goods of one tab as a list with a single selection, or the market with its present and
 * next prices. Initialize takes the render data, builds the market, and then restores tab and
 * selection from the session preferences. Tab changes run through SetFilter, which drops the
 * selection, swaps the panels and rebuilds the list; m_listRenderData mirrors that list by index.
 * Selections leave as events, and the owner answers with UpdateSelectedItem or SetMarket, which
 * exchange the data beneath the open view.
 */
#include "screens/economy/storage/StorageView.h"

#include "core/CoroutineController.h"
#include "core/SessionPrefs.h"
#include "engine/base/ParseNumber.h"
#include "engine/scene/FieldPath.h"
#include "presentation/widgets/UILocalizedText.h"
#include "presentation/widgets/UITimer.h"
#include "screens/economy/storage/MarketChancesComponent.h"
#include "screens/economy/storage/StorageCraftWidget.h"
#include "screens/economy/storage/StorageMinableWidget.h"
#include "screens/economy/storage/StorageOreSourcesWidget.h"
#include "screens/economy/storage/StorageSellWidget.h"

#include <algorithm>

FIELDS(StorageView, HudView, required(m_oreFilterToggle), required(m_refinedFilterToggle),
       required(m_craftedFilterToggle), required(m_marketFilterToggle), required(m_titleLabel),
       required(m_itemPanel), required(m_itemScroll), required(m_itemTemplate), required(m_tierTitles),
       required(m_noSelectionLabel), required(m_unlockNextAreaLabel), required(m_sellingLabel),
       required(m_lockedLabel), required(m_sellWidget), required(m_craftWidget), required(m_minableWidget),
       required(m_oreSourcesWidget), required(m_marketPanel), required(m_marketTimer),
       required(m_marketRefreshButton), required(m_marketRefreshing), required(m_marketContainer),
       required(m_marketGroups), required(m_marketItemTemplate), required(m_nextMarketTitle),
       required(m_nextMarketContainer), required(m_nextMarketGroups), required(m_nextMarketItemTemplate),
       required(m_marketChances))

namespace {
constexpr const char* kTabKey = "storageToggle";
constexpr const char* kItemKey = "storageItem";
constexpr const char* kScrollKey = "storageScrollPosition";
// Same order as m_tierTitles, which GroupItems reads by the same index.
constexpr ItemTier kTiers[] = {ItemTier::Common, ItemTier::Rare, ItemTier::Precious, ItemTier::Legendary};
// The position here is the index into the market's group objects, so both orders must change
// together.
constexpr ItemProducerType kProducers[] = {ItemProducerType::Mine, ItemProducerType::Refinery,
                                           ItemProducerType::Constructor};    // of the market's groups
}    // namespace

// Ties a tab to its toggle, to the producer whose goods it lists, and to the flag that unlocks it.
// The member pointers let one loop or lookup serve all tabs.
struct StorageView::Tab {
    ToggleType type;
    BaseToggle* StorageView::*toggle;
    ItemProducerType producer;
    bool StorageRenderData::*unlocked;    // none: always
    const char* lockedKey;
};
const StorageView::Tab StorageView::kTabs[] = {
    {ToggleType::Ore, &StorageView::m_oreFilterToggle, ItemProducerType::Mine, nullptr, ""},
    {ToggleType::Bar, &StorageView::m_refinedFilterToggle, ItemProducerType::Refinery,
     &StorageRenderData::refineryUnlocked, "#STORAGE_BUILD_FOUNDRY"},
    {ToggleType::Item, &StorageView::m_craftedFilterToggle, ItemProducerType::Constructor,
     &StorageRenderData::crafterUnlocked, "#STORAGE_BUILD_WORKSHOP"},
    {ToggleType::Market, &StorageView::m_marketFilterToggle, ItemProducerType::Undefined,
     &StorageRenderData::marketUnlocked, "#STORAGE_KEEP_PLAYING_TO_UNLOCK"},
};

void StorageView::WireWidgets() {
    HudView::WireWidgets();
    m_tabs.Assign(false,
                  {m_oreFilterToggle, m_refinedFilterToggle, m_craftedFilterToggle, m_marketFilterToggle});
    m_tabs.SetAllTogglesOff();
    for (const Tab& tab : kTabs)
        (this->*tab.toggle)->ResetToggleListener([this, type = tab.type](bool isOn) {
            // The toggle that goes off reports too; only the one that goes on picks the tab.
            if (isOn) HandleToggle(type);
        });
    TellAlsoWhenGrey(m_marketRefreshButton, onMarketResetClicked);
}

void StorageView::Initialize(StorageRenderData data) {
    m_audioSystem->PostEvent(AudioEvent::UI_STORAGE_OPENED);
    m_renderData = std::move(data);
    // Undefined matches no tab, so the SetFilter below cannot return early, even if the view opens
    // on the tab it last showed.
    m_currentTab = ToggleType::Undefined;
    // Emptied directly, not through ClearSelection, which would delete the stored item that
    // RestoreSelection needs.
    m_selectedItem = nullptr;
    BuildMarket();
    SetNoSelectionLabelActive(true);
    SetUnlockNextAreaLabelActive(false);
    ShowTabs();

    const ToggleType stored = m_sessionPrefs->GetEnum(kTabKey, ToggleType::Ore);
    // A stored value that is not in the table falls back to the ore tab, for the toggle and the
    // filter alike.
    const auto tab = std::ranges::find(kTabs, stored, &Tab::type);
    (this->*(tab == std::end(kTabs) ? kTabs[0] : *tab).toggle)->SetToggle(true);
    // Does nothing if the toggle's listener has already set this tab. RestoreSelection has to
    // follow, since it searches the list that is filled here.
    SetFilter(tab == std::end(kTabs) ? ToggleType::Ore : stored);
    RestoreSelection();
}

void StorageView::ShowTabs() {
    m_titleLabel->SetActive(m_renderData.hideToggles);
    for (const Tab& tab : kTabs)
        (this->*tab.toggle)
            ->GetObject()
            .SetActive(!m_renderData.hideToggles &&
                       (tab.type != ToggleType::Market || m_renderData.marketUnlocked));
}

void StorageView::HandleToggle(ToggleType tab) {
    m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
    SetFilter(tab);
}

void StorageView::SetFilter(ToggleType tab) {
    // Stores the new tab and compares the old one in one step, so a repeated call changes neither
    // list nor selection.
    if (std::exchange(m_currentTab, tab) == tab) return;
    // Comes before ApplyFilter, while the old tile can still be found and deselected.
    ClearSelection();
    ApplyFilter();
    // The market is not remembered: without the key, the next opening falls back to ore.
    if (tab == ToggleType::Market)
        m_sessionPrefs->DeleteKey(kTabKey);
    else
        m_sessionPrefs->SetEnum(kTabKey, tab);
}

void StorageView::ApplyFilter() {
    // The result is used unchecked, so m_currentTab must be one of the tabs in kTabs, not
    // Undefined.
    const Tab& tab = *std::ranges::find(kTabs, m_currentTab, &Tab::type);
    const bool isUnlocked = !tab.unlocked || m_renderData.*tab.unlocked;
    const bool isMarket = m_currentTab == ToggleType::Market;
    m_itemPanel->SetActive(isUnlocked && !isMarket);
    m_marketPanel->SetActive(isUnlocked && isMarket);
    m_lockedLabel->GetObject().SetActive(!isUnlocked);
    m_lockedLabel->SetText(tab.lockedKey);
    // A locked tab shows only the label with its reason; the list is not rebuilt for it.
    if (!isUnlocked) return;
    if (isMarket) return ShowMarket();
    m_itemList.Shutdown();
    RebuildItems();
    m_itemList.SetScrollPosition(1);
}

void StorageView::RebuildItems() {
    const Tab& tab = *std::ranges::find(kTabs, m_currentTab, &Tab::type);
    // Filters by producer only, so the order of itemsData is the order of the tiles.
    m_listRenderData.clear();
    std::ranges::copy_if(m_renderData.itemsData, std::back_inserter(m_listRenderData),
                         [&](const ItemPtr& item) { return item->producer == tab.producer; });
    m_itemList.Show(
        m_itemTemplate, static_cast<int>(m_listRenderData.size()),
        [this](StorageItemTileView& tile, int index) {
            const ItemPtr& item = m_listRenderData[index];
            item->index = index;
            // Captures the index and not the item: an item held by its own callback would keep
            // itself alive.
            item->onClicked = [this, index] { HandleTileClicked(m_listRenderData[index]); };
            tile.InitWidgets(item, m_resourceLoader);
        },
        m_itemScroll);
    GroupItems();

    // The entries may be new objects for the same goods. The selection is found again by type and
    // pointed at the new entry, because SetSelected compares pointers. No event is raised for
    // this.
    if (!m_selectedItem) return;
    const auto selected = std::ranges::find(m_listRenderData, m_selectedItem->itemType,
                                            [](const ItemPtr& item) { return item->itemType; });
    if (selected == m_listRenderData.end()) return;
    m_selectedItem = *selected;
    TileOf(m_selectedItem->itemType)->Select();
}

void StorageView::GroupItems() {
    std::vector<std::pair<ItemTier, Object*>> titles;
    for (size_t i = 0; i < std::size(kTiers); ++i) titles.emplace_back(kTiers[i], m_tierTitles[i]);
    // Ores and bars stand under their tier's title; crafted items form one plain list, so their
    // titles go off.
    if (m_currentTab != ToggleType::Item)
        return m_itemList.Group(titles, [this](int index) { return m_listRenderData[index]->itemTier; });
    for (const auto& [tier, title] : titles) title->SetActive(false);
    m_itemList.ResetGroups();
}

// Searches the tab's list only, not the market's. The result can be null when no tile shows the
// good, which SetSelected and ClearSelection allow for.
StorageItemTileView* StorageView::TileOf(ItemType type) const {
    return m_itemList.First([&](const StorageItemTileView& tile) { return tile.GetItemType() == type; });
}

void StorageView::HandleTileClicked(const ItemPtr& item) {
    // The second tap of a double tap ends here; otherwise SetSelected would take it as a tap on
    // the chosen item and clear the choice.
    if (m_doubleTap.IsSecond(*TileOf(item->itemType))) return;
    // Passes a copy, because the argument refers into m_listRenderData and a listener that calls
    // UpdateSelectedItem has that list cleared and refilled.
    SetSelected(ItemPtr(item));
    // Empty after a tap on the chosen item; ClearSelection has then deleted both keys already.
    if (m_selectedItem) {
        m_sessionPrefs->SetEnum(kItemKey, m_selectedItem->itemType);
        m_sessionPrefs->SetFloat(kScrollKey, m_itemList.GetScrollPosition());
    }
    m_audioSystem->PostEvent(AudioEvent::UI_ITEM_CLICK);
}

void StorageView::SetSelected(const ItemPtr& item) {
    if (item == m_selectedItem) return ClearSelection();
    if (m_selectedItem)
        if (StorageItemTileView* tile = TileOf(m_selectedItem->itemType)) tile->Deselect();
    // Set before the event, since UpdateSelectedItem ignores calls while nothing is selected.
    m_selectedItem = item;
    if (StorageItemTileView* tile = TileOf(item->itemType)) tile->Select();
    onItemSelected.Raise(*item);
}

void StorageView::ClearSelection() {
    // With nothing selected the stored keys stay untouched, which Initialize relies on when it
    // calls SetFilter.
    if (!m_selectedItem) return;
    if (StorageItemTileView* tile = TileOf(m_selectedItem->itemType)) tile->Deselect();
    m_selectedItem = nullptr;
    onSelectionCleared.Raise();
    m_sessionPrefs->DeleteKey(kItemKey);
    m_sessionPrefs->DeleteKey(kScrollKey);
}

void StorageView::RestoreSelection() {
    const ItemType type = m_sessionPrefs->GetEnum(kItemKey, ItemType::Undefined);
    const auto item =
        std::ranges::find(m_listRenderData, type, [](const ItemPtr& one) { return one->itemType; });
    if (type == ItemType::Undefined || item == m_listRenderData.end()) return;
    // Raises onItemSelected as a tap would, but plays no sound and writes no preferences.
    SetSelected(ItemPtr(*item));
    m_itemList.SetScrollPosition(m_sessionPrefs->GetFloat(kScrollKey, 1));
}

void StorageView::UpdateSelectedItem(const ItemPtr& item) {
    if (!m_selectedItem) return;
    const auto old = std::ranges::find(m_renderData.itemsData, item->itemType,
                                       [](const ItemPtr& one) { return one->itemType; });
    // The swap goes into itemsData, from which RebuildItems filters, so the new entry also
    // outlasts a change of tab.
    if (old != m_renderData.itemsData.end()) *old = item;
    RebuildItems();
}

void StorageView::ShowMarket() {
    m_marketTimer->Initialize(m_renderData.marketTimerResetTime);
    m_marketRefreshButton->GetObject().SetActive(m_renderData.isMarketAcceleratorEnabled);
    m_marketRefreshButton->SetInteractable(m_renderData.isMarketAcceleratorAvailable);
}

void StorageView::BuildMarket() {
    FillMarket(m_marketList, m_marketItemTemplate, m_renderData.marketItemsData, m_marketGroups);
    // FillMarket empties only the list it is given, so without the insight old tiles would stay
    // here.
    m_nextMarketList.Shutdown();
    if (m_renderData.isMarketInsightEnabled)
        FillMarket(m_nextMarketList, m_nextMarketItemTemplate, m_renderData.nextMarketItemsData,
                   m_nextMarketGroups);
    // A market built while the refresh still holds the lock stays hidden until the delay is over.
    SetMarketVisible(!m_lock.IsHeld());
    m_marketChances->Initialize(m_renderData.marketChances);
}

void StorageView::FillMarket(ItemList& list, StorageItemTileView* tileTemplate,
                             const StorageRenderData::Items& items, const std::vector<Object*>& groups) {
    list.Shutdown();
    // All groups start hidden and a group's first good turns it on, so those without goods take no
    // part.
    for (Object* group : groups) group->SetActive(false);
    list.Initialize(tileTemplate, static_cast<int>(items.size()), [&](StorageItemTileView& tile, int index) {
        // A copy: what a tap on the same good does in the other list is nothing here.
        const auto item = std::make_shared<StorageItemRenderData>(*items[index]);
        item->onClicked = nullptr;
        // Refinery is found at position 1 and goes to groups[1]. The producer must be one of
        // kProducers, or the index runs past the last group.
        Object& group = *groups[std::ranges::find(kProducers, item->producer) - std::begin(kProducers)];
        group.SetActive(true);
        tile.GetObject().SetParent(&group);
        tile.InitWidgets(item, m_resourceLoader);
    });
}

void StorageView::SetMarketVisible(bool visible) {
    m_marketRefreshing->SetActive(!visible);
    m_marketContainer->SetActive(visible);
    m_nextMarketTitle->SetActive(visible && m_renderData.isMarketInsightEnabled);
    m_nextMarketContainer->SetActive(visible && m_renderData.isMarketInsightEnabled);
}

void StorageView::SetMarket(StorageRenderData data) {
    m_renderData = std::move(data);
    BuildMarket();
    ShowMarket();
    // A hidden list can wait: SetFilter rebuilds it from the new data on return to a goods tab.
    if (m_itemPanel->IsActive()) RebuildItems();    // their arrows
}

void StorageView::RecreateMarket(StorageRenderData data) {
    constexpr float kRefreshTime = 1.1f;
    // The new market is complete before it is hidden. The order matters, because BuildMarket shows
    // it while the lock is not yet held.
    SetMarket(std::move(data));
    SetMarketVisible(false);
    m_lock.Hold();
    m_coroutineController->DelayAction(
        [self = ObjRef<StorageView>(this)] {
            // The view may be gone when the 1.1 seconds are over.
            if (!self) return;
            self->m_lock.Release();
            self->SetMarketVisible(true);
        },
        kRefreshTime);
}

Object* StorageView::GetChildObjectByName(std::string_view name) {
    constexpr std::string_view kTile = "ITEM_TOGGLE:";
    if (name.starts_with(kTile)) {
        // Text that is no number becomes -1 and, like an index past the end, goes on to the base
        // class's lookup.
        const int index = ParseNumber<int>(name.substr(kTile.size())).value_or(-1);
        if (index >= 0 && index < m_itemList.Count()) return &m_itemList.GetItemForIndex(index)->GetObject();
    }
    constexpr std::string_view kItem = "ITEM:";
    if (name.starts_with(kItem))
        if (const auto type = EnumFromName<ItemType>(name.substr(kItem.size())))
            if (StorageItemTileView* tile = TileOf(*type)) return FindByFields(*tile, "m_button");
    return HudView::GetChildObjectByName(name);
}

void StorageView::Reset() {
    // Needed on its own: if ore is already the current tab, SetFilter returns before it clears
    // anything.
    ClearSelection();
    m_oreFilterToggle->SetToggle(true);
    SetFilter(ToggleType::Ore);
}

void StorageView::OfferAll() { m_sellWidget->OfferAll(); }

void StorageView::OnRelease() {
    // The view can close during the refresh delay, and must not keep the screen locked until it
    // ends.
    m_lock.Release();
    m_minableWidget->Release();
    m_sellWidget->Release();
    for (ItemList* list : {&m_itemList, &m_marketList, &m_nextMarketList}) list->Shutdown();
    m_listRenderData.clear();
    m_currentTab = ToggleType::Undefined;
    // Leaves the stored item and scroll position in place, so the next Initialize can restore
    // them.
    m_selectedItem = nullptr;
    HudView::OnRelease();
}
