#pragma once

#include "liveops/shop/ShopRouletteController.h"
#include "presentation/currency/UICurrencyItem.h"
#include "presentation/widgets/ScrollListProvider.h"

class AudioSystem;
class Interface;

// One prize on the strip. The rare ones shine, and the others are drawn smaller.
class ShopRouletteItem : public UICurrencyItem {
public:
    void Show(const Currency& prize);

private:
    HAS_FIELDS(ShopRouletteItem);
};

// The roulette's prizes on an endless strip that drifts by. A finger may fling it; a spin eases it onto the
// prize that was won.
class ShopRouletteAutoScroll : public Component {
public:
    using Done = std::function<void()>;

    // Nothing if they are on the strip already.
    void Initialize(const ShopRouletteController::Prizes& prizes);
    // The first callback comes as soon as the strip stands on this prize, the other one a moment later, when
    // it drifts on. None if it is disposed of meanwhile.
    void Stop(int stopItemId, Done onRouletteStopped, Done onComplete);
    void Dispose();

    static float RepeatValue(float value, float min, float max);    // wraps it into [min, max)

protected:
    void Update() override;
    void OnEnd() override { m_stopping.Stop(); }

private:
    float Step() const { return itemWidth + itemSpacing; }
    void SetX(float x);
    bool IsInView() const;    // else the shop is scrolled elsewhere, and the strip rests

    Injected<AudioSystem> m_audioSystem;
    Injected<Interface> m_interface;
    ShopRouletteItem* m_itemTemplate = nullptr;
    ScrollView* m_scrollRect = nullptr;
    float itemWidth = 0, itemSpacing = 0;

    ScrollListProvider<ShopRouletteItem> m_rouletteContent;
    int m_prizeCount = 0;
    float m_driftSign = -1;    // to the left, until somebody pushes it the other way
    RoutineHandle m_stopping;

    HAS_FIELDS(ShopRouletteAutoScroll);
};
