#pragma once

#include "core/BigAmount.h"
#include "engine/base/Services.h"
#include "engine/scene/Component.h"

#include <functional>

class CanvasGroup;
class Label;
class RenderWorld;

// The price tag over a mine that nobody has bought yet. Its plate tells whether the coins are there.
class MinePriceComponent : public Component {
public:
    void SetData(int index, const BigAmount& price, std::function<bool()> purchaseAvailable);

protected:
    void OnSwitchOn() override;
    void Update() override;

private:
    void UpdatePrice();

    Injected<RenderWorld> m_renderWorld;
    CanvasGroup* m_sheet = nullptr;
    Object* m_affordablePlate = nullptr;
    Object* m_tooDearPlate = nullptr;
    Label* m_priceLabel = nullptr;

    std::function<bool()> m_purchaseAvailable;

    HAS_FIELDS(MinePriceComponent);
};
