#pragma once

#include "presentation/View.h"
#include "presentation/currency/AnimatedCurrencyItem.h"
#include "presentation/widgets/ObjectPool.h"

#include <optional>

class Image;
class LayoutGroup;

// The sheet over everything on which received currencies fly.
class AnimatedCurrencyView : public View {
public:
    int DefaultDepth() const override { return 500; }
    bool CanGainFocus() const override { return false; }
    void Show(const std::vector<Currency>& currencies, float verticalOffset);
    // The pieces of a handful burst apart, then leave one after the other.
    void Fly(CurrencyType currency, Vec2 from, Vec2 to, int index, std::function<void()> onLanded);

protected:
    void WireWidgets() override;
    void OnRelease() override;

private:
    void OnItemAnimationCompleted(AnimatedCurrencyItem& item);

    AnimatedCurrencyItem* m_itemTemplate = nullptr;
    Image* m_pieceTemplate = nullptr;
    LayoutGroup* m_gridLayoutGroup = nullptr;    // says where they appear
    std::optional<ObjectPool<AnimatedCurrencyItem>> m_pool;
    std::optional<ObjectPool<Image>> m_pieces;
    Injected<CampaignTables> m_tables;
    Injected<Tweens> m_tweens;

    HAS_FIELDS(AnimatedCurrencyView);
};
