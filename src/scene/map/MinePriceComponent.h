#pragma once

#include "core/BigAmount.h"
#include "engine/base/Services.h"
#include "engine/scene/Component.h"

#include <functional>

class AudioSystem;
class CanvasGroup;
class Label;
class MapWriting;
class RenderWorld;
class Tweens;

// The price tag over a mine that nobody has bought yet. Its plate tells whether the coins are there. While
// the tutorial asks for the mine, its number stands beside the price.
class MinePriceComponent : public Component {
public:
    void SetData(int mineId, const BigAmount& price, std::function<bool()> purchaseAvailable,
                 std::function<bool()> isWanted);

    void PopUp(float delay);    // seconds; not to be seen before

protected:
    void OnCreate() override { m_size = LocalScale(); }
    void OnSwitchOn() override;
    void Update() override;

private:
    void UpdatePrice();

    Injected<AudioSystem> m_audioSystem;
    Injected<MapWriting> m_mapWriting;
    Injected<RenderWorld> m_renderWorld;
    Injected<Tweens> m_tweens;
    Vec3 m_size{1};
    CanvasGroup* m_sheet = nullptr;
    Object* m_affordablePlate = nullptr;
    Object* m_tooDearPlate = nullptr;
    Label* m_priceLabel = nullptr;
    Object* m_numberPlate = nullptr;
    Label* m_numberLabel = nullptr;

    BigAmount m_price;
    std::function<bool()> m_purchaseAvailable, m_isWanted;

    HAS_FIELDS(MinePriceComponent);
};
