#include "presentation/currency/AnimatedCurrencyView.h"

#include "engine/scene/Scene.h"
#include "engine/ui/Layout.h"

FIELDS(AnimatedCurrencyView, View, required(m_itemTemplate), required(m_gridLayoutGroup))

void AnimatedCurrencyView::WireWidgets() {
    View::WireWidgets();
    m_itemTemplate->GetObject().SetActive(false);
    m_pool.emplace(GetScene().GetServices(), *m_itemTemplate, 11);
}

void AnimatedCurrencyView::Show(const std::vector<Currency>& currencies, float verticalOffset) {
    std::vector<AnimatedCurrencyItem*> items;
    for (const Currency& currency : currencies)
        if (AnimatedCurrencyItem* item = m_pool->GetObject()) {
            item->InitItem(currency.type, currency.quantity);
            items.push_back(item);
        }
    if (items.empty()) return;
    Object& grid = m_gridLayoutGroup->GetObject();
    layout::RebuildNow(*grid.Get<Rectangle>());    // each in its cell, before they leave the grid

    constexpr float kBetween = 0.06f;
    float delay = 0;
    for (AnimatedCurrencyItem* item : items) {
        Object& object = item->GetObject();
        object.SetParent(grid.Parent(), true);
        object.SetPosition(object.Position() + Vec3(0, verticalOffset, 0));
        item->StartAnimation(delay,
                             [this](AnimatedCurrencyItem& landed) { OnItemAnimationCompleted(landed); });
        delay += kBetween;
    }
}

void AnimatedCurrencyView::OnItemAnimationCompleted(AnimatedCurrencyItem& item) {
    item.GetObject().SetParent(&m_gridLayoutGroup->GetObject(), true);
    m_pool->ReturnObject(item);
}

void AnimatedCurrencyView::OnRelease() {
    View::OnRelease();
    m_pool->ClearPool();
}
