#pragma once

#include "engine/base/Log.h"
#include "engine/base/Services.h"
#include "engine/scene/NodeFile.h"
#include "engine/ui/ScrollView.h"

#include <algorithm>
#include <functional>
#include <span>
#include <vector>

// The tiles of a list: one for each entry, made from a template that stands in the list and stays hidden. A
// plain member of its view, which shuts it down when it is released. T is a BaseTileView or, if
// there is nothing to begin and end, any component.
template <class T>
class ScrollListProvider {
public:
    using Fill = std::function<void(T& tile, int index)>;
    using FillPlaceholder = std::function<void(Object& placeholder, int index)>;

    void Initialize(T* itemTemplate, int itemCount, Fill fill, ScrollView* scrollView = nullptr) {
        if (!m_items.empty())
            return LogError(this, "List recurrent initialization is not supported, exiting");
        m_itemTemplate = itemTemplate;
        m_fill = std::move(fill);
        m_scrollView = scrollView;
        itemTemplate->GetObject().SetActive(false);
        for (int i = 0; i < itemCount; ++i) AddItem(m_fill);
    }

    // For a list that is filled anew while somebody looks, or has a finger on it: as long as it has as many
    // entries as before, its tiles stay.
    void Show(T* itemTemplate, int itemCount, const Fill& fill, ScrollView* scrollView = nullptr) {
        if (!m_items.empty() && Count() == itemCount) {
            for (int i = 0; i < itemCount; ++i) fill(*m_items[i], i);
            return;
        }
        Shutdown();
        Initialize(itemTemplate, itemCount, fill, scrollView);
    }

    T* AddItem(const Fill& fill) {
        T* tile = m_nodeFiles->Clone(*m_itemTemplate);
        if (!tile) return nullptr;
        Begin(*tile);
        tile->GetObject().SetActive(true);
        if (fill) fill(*tile, Count());
        m_items.push_back(tile);
        return tile;
    }

    // Fills the list up to so many places: "something will stand here".
    void SetPlaceholder(Object* placeholderTemplate, int maxItemsCount,
                        const FillPlaceholder& fill = nullptr) {
        placeholderTemplate->SetActive(false);
        for (int i = 0; i < maxItemsCount - Count(); ++i) {
            Object* placeholder = m_nodeFiles->Clone(*placeholderTemplate);
            if (!placeholder) return;
            placeholder->SetParent(m_itemTemplate->GetObject().Parent());
            placeholder->SetActive(true);
            if (fill) fill(*placeholder, i);
            m_placeholders.push_back(placeholder);
        }
    }

    // Fills every tile again from new data.
    void Reinitialize() {
        for (int i = 0; i < Count(); ++i) {
            End(*m_items[i]);
            Begin(*m_items[i]);
            if (m_fill) m_fill(*m_items[i], i);
        }
    }

    void Shutdown() {
        for (T* tile : std::exchange(m_items, {})) {
            End(*tile);
            tile->GetObject().Destroy();
        }
        for (Object* placeholder : std::exchange(m_placeholders, {})) placeholder->Destroy();
        m_itemTemplate = nullptr;
        m_fill = nullptr;
    }

    bool IsInitialized() const { return !m_items.empty() || !m_placeholders.empty(); }
    int Count() const { return static_cast<int>(m_items.size()); }
    const std::vector<T*>& Items() const { return m_items; }    // in the order of their creation
    T* GetItemForIndex(int index) const { return m_items[index]; }
    template <class Predicate>
    T* First(Predicate isMeant) const {
        const auto found = std::ranges::find_if(m_items, [&](T* tile) { return isMeant(*tile); });
        return found == m_items.end() ? nullptr : *found;
    }

    // Shows only some, by their index.
    template <class Predicate>
    void Filter(Predicate isShown) {
        for (int i = 0; i < Count(); ++i) m_items[i]->GetObject().SetActive(isShown(i));
    }

    // Equal ones stay as they were made.
    template <class Key>
    void Sort(Key keyOf, bool ascending) {
        std::vector<std::pair<std::decay_t<std::invoke_result_t<Key, T&>>, T*>> order;
        for (T* tile : m_items) order.emplace_back(keyOf(*tile), tile);
        std::ranges::stable_sort(
            order, [ascending](const auto& a, const auto& b) { return ascending ? a < b : b < a; },
            [](const auto& entry) -> const auto& { return entry.first; });
        for (const auto& [key, tile] : order) MoveToEnd(tile->GetObject());
    }

    // Puts each group below its title. Titles without any tile that is switched on stay away.
    template <class Key, class KeyOf>
    void Group(const std::vector<std::pair<Key, Object*>>& titles, KeyOf keyOf) {
        std::vector<std::pair<Key, std::vector<T*>>> groups;
        for (int i = 0; i < Count(); ++i) {
            const Key key = keyOf(i);
            auto group = std::ranges::find(groups, key, [](const auto& entry) { return entry.first; });
            if (group == groups.end()) group = groups.insert(group, {key, {}});
            group->second.push_back(m_items[i]);
        }
        for (const auto& [key, title] : titles) title->SetActive(false);
        for (const auto& [key, tiles] : groups) {
            const auto title = std::ranges::find(titles, key, [](const auto& entry) { return entry.first; });
            const bool isSeen =
                std::ranges::any_of(tiles, [](T* tile) { return tile->GetObject().IsSwitchedOn(); });
            if (title != titles.end() && isSeen) {
                title->second->SetActive(true);
                MoveToEnd(*title->second);
            }
            for (T* tile : tiles) MoveToEnd(tile->GetObject());
        }
    }
    void ResetGroups() {
        for (T* tile : m_items) MoveToEnd(tile->GetObject());
    }

    // 0 to 1; vertically 1 is the top.
    float GetScrollPosition() const {
        if (!m_scrollView) return 0;
        const Vec2 share = m_scrollView->ScrolledShare();
        return m_scrollView->vertical ? share.y : share.x;
    }
    void SetScrollPosition(float position) {
        if (!m_scrollView) return;
        Vec2 share = m_scrollView->ScrolledShare();
        (m_scrollView->vertical ? share.y : share.x) = position;
        m_scrollView->SetScrolledShare(share);
    }

private:
    static void Begin(T& tile) {
        if constexpr (requires { tile.Initialize(); }) tile.Initialize();
    }
    static void End(T& tile) {
        if constexpr (requires { tile.Shutdown(); }) tile.Shutdown();
    }
    static void MoveToEnd(Object& object) {
        object.SetPlaceInParent(static_cast<int>(object.Parent()->Children().size()));
    }

    Injected<NodeFiles> m_nodeFiles;
    T* m_itemTemplate = nullptr;
    Fill m_fill;
    ScrollView* m_scrollView = nullptr;
    std::vector<T*> m_items;
    std::vector<Object*> m_placeholders;
};
