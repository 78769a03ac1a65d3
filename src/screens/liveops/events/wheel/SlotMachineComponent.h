#pragma once

#include "core/RenderController.h"
#include "engine/scene/Component.h"
#include "engine/scene/Curve.h"
#include "presentation/sound/AudioSystem.h"

#include <functional>
#include <vector>

class IdleComponent;
class Image;
class Reward;
class UILocalizedText;

// The wheel of fortune as it stands in its scene, with the orcs round it. Its sectors show what they pay, in
// the order of EventWheel::Sectors().
class SlotMachineComponent : public Component {
public:
    using Done = std::function<void()>;

    void ShowPrizes(const std::vector<const Reward*>& prizes);    // of a bet of one
    // Turns the wheel until that sector is at the pointer, and tells when it stands still. Never, if it is
    // switched off before.
    void Spin(int sector, Done onComplete);

    int GetCurrentSector() const { return SectorAt(m_angle); }    // at the pointer

protected:
    void OnCreate() override { SetAngle(0); }
    void OnSwitchOff() override { m_renderController->ReleaseFps(this); }

private:
    int SectorAt(float angle) const;
    void SetAngle(float angle);
    void Stop(int sector);
    void PlayVictoryAnimation(int sector);

    float spinDuration = 3;          // seconds
    float turnsBeforeStop = 2;       // whole ones
    Curve spinCurve;                 // the share of the way, from 0 to 1 over the time from 0 to 1
    Object* wheel = nullptr;         // turns about y; unturned it has sector 0 at the pointer
    std::vector<Object*> rewards;    // the prizes painted on it
    std::vector<Image*> m_rewardImages;
    std::vector<UILocalizedText*> m_rewardLabels;
    std::vector<IdleComponent*> orcs;

    Injected<AudioSystem> m_audioSystem;
    Injected<Random> m_random;
    Injected<RenderController> m_renderController;
    RoutineHandle m_spin;
    float m_angle = 0;    // degrees

    HAS_FIELDS(SlotMachineComponent);
};
