/*
 * Keeps a price tag up to date while it is switched on. SetData stores the price and the two
 * questions, a routine started by OnSwitchOn asks them again every second, and Update fades and
 * sizes the sheet in each frame. PopUp animates the component's own scale, Update writes that of
 * m_sheet.
 */
#include "scene/map/MinePriceComponent.h"

#include "core/IdleNotation.h"
#include "engine/gfx/Camera.h"
#include "engine/gfx/RenderWorld.h"
#include "engine/scene/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "presentation/sound/AudioSystem.h"
#include "scene/map/MapWriting.h"

#include <algorithm>

FIELDS(MinePriceComponent, Component, required(m_sheet), required(m_affordablePlate),
       required(m_tooDearPlate), required(m_priceLabel), required(m_numberPlate), required(m_numberLabel))

void MinePriceComponent::SetData(int mineId, const BigAmount& price, std::function<bool()> purchaseAvailable,
                                 std::function<bool()> isWanted) {
    m_price = price;
    m_purchaseAvailable = std::move(purchaseAvailable);
    m_isWanted = std::move(isWanted);
    m_numberLabel->SetText(std::to_string(mineId));
    UpdatePrice();
}

void MinePriceComponent::PopUp(float delay) {
    constexpr float kSeconds = 0.3f;
    // Zero at once, as the tween starts only after the delay and would leave the tag in view until
    // then.
    SetLocalScale(Vec3(0));
    Sequence arrival = m_tweens->MakeSequence(this);
    arrival.Wait(delay).Call([this] { m_audioSystem->PostEvent(AudioEvent::UI_ITEM_CLICK); });
    // The share multiplies the size noted in OnCreate. OutBack carries it a little past 1 before
    // it settles.
    arrival.Append(m_tweens->To(this, 0, 1, kSeconds, [this](float share) { SetLocalScale(m_size * share); })
                       .SetEase(Ease::OutBack));
}

void MinePriceComponent::OnSwitchOn() {
    SetLocalScale(m_size);    // whatever a visit that has ended left of it
    Run([this]() -> Routine {
        for (;;) {
            UpdatePrice();
            co_await RealSeconds{1};
        }
    });
}

void MinePriceComponent::UpdatePrice() {
    // A question not yet set counts as no, since calling an empty function would throw.
    const bool isAffordable = m_purchaseAvailable && m_purchaseAvailable();
    m_priceLabel->SetText(idleNotation::Price(m_price, isAffordable));
    m_affordablePlate->SetActive(isAffordable);
    m_tooDearPlate->SetActive(!isAffordable);
    m_numberPlate->SetActive(m_isWanted && m_isWanted());
}

// It fades at the top, or it would stick out behind the strip of currencies.
void MinePriceComponent::Update() {
    constexpr float kHidden = 0.94f, kWhole = 0.925f;    // shares of the screen's height
    const Camera* camera = m_renderWorld->MainCamera();
    if (!camera) return;
    const float height = camera->ToScreen(GetObject().Position()).y / camera->View().screen.y;
    // Whole up to 0.925 and gone from 0.94 on; at 0.934 the alpha is 0.006 / 0.015 = 0.4.
    m_sheet->alpha = std::clamp((kHidden - height) / (kHidden - kWhole), 0.0f, 1.0f);
    m_sheet->SetLocalScale(Vec3(m_mapWriting->Size()));
}
