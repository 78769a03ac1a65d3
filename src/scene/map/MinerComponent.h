#pragma once

#include "engine/anim/Animator.h"
#include "engine/audio/AudioSource.h"

class ParticleSystem;
class Random;
class Sounds;

// Swings his pick at a mine. At the impact he is heard, and chips of ore fly from its edge. The miner of the
// selected mine is heard from farther away.
class MinerComponent : public Component, public ClipEventListener {
public:
    void Init(ParticleSystem* chips, const Color& ore) { m_chips = chips, m_ore = ore; }
    void SetSelected(bool isSelected);

    void OnClipEvent(std::string_view function) override;

protected:
    void OnSwitchOn() override;
    void Start() override;

private:
    void PlayImpact();
    void PlayOne(const std::vector<std::string>& names, float volume);
    void ChangeTempo();

    Animator* m_animator = nullptr;
    Object* axeEdge = nullptr;    // follows the pick's tip
    AudioSource* audioSource = nullptr;
    std::vector<std::string> axeAudioClip, hitAudioClip;    // "au.camp.pick1"
    bool forceAxeSound = false;                             // as loud as if he were selected

    Injected<Sounds> m_sounds;
    Injected<Random> m_random;
    ParticleSystem* m_chips = nullptr;    // shared by all mines of the area
    Color m_ore;                          // of the chips
    bool m_selected = false;

    HAS_FIELDS(MinerComponent);
};
