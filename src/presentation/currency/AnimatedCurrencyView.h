#pragma once

#include "presentation/View.h"
#include "presentation/currency/AnimatedCurrencyItem.h"
#include "presentation/widgets/ObjectPool.h"

#include <optional>

class LayoutGroup;

// The sheet over everything on which received currencies fly.
class AnimatedCurrencyView : public View {
public:
    int DefaultDepth() const override { return 500; }
    bool CanGainFocus() const override { return false; }
    void Show(const std::vector<Currency>& currencies, float verticalOffset);

protected:
    void WireWidgets() override;
    void OnRelease() override;

private:
    void OnItemAnimationCompleted(AnimatedCurrencyItem& item);

    AnimatedCurrencyItem* m_itemTemplate = nullptr;
    LayoutGroup* m_gridLayoutGroup = nullptr;    // says where they appear
    std::optional<ObjectPool<AnimatedCurrencyItem>> m_pool;

    HAS_FIELDS(AnimatedCurrencyView);
};
