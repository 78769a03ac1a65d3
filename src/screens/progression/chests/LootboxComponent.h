#pragma once

#include "engine/anim/Animator.h"

#include <functional>

class AudioSource;
class Random;
class Sounds;

// A chest that falls from the sky and waits. It opens for its first card, hands out another one whenever it
// is asked, and shuts. Its own movements say when a card is out.
class LootboxComponent : public Component, public ClipEventListener {
public:
    using Done = std::function<void()>;
    void PlayDrawNextCard(Done onCardOut);
    void PlayCloseTheBox(Done onClosed);

    void OnClipEvent(std::string_view function) override;

protected:
    void OnCreate() override;

private:
    void HitEvent();
    void PlayOpenSFX();
    void CardOutEvent();
    void ClosedEvent();
    void PlaySound(const std::string& name, float volume);

    Animator* m_animator = nullptr;
    Object* m_ps = nullptr;    // the light and the sparks inside, from the first card until it is shut
    AudioSource* m_audioSource = nullptr;
    std::string m_hitClip, m_openClip, m_closeClip, m_cardFlyClip;    // "au.chest.hit"

    Injected<Random> m_random;
    Injected<Sounds> m_sounds;
    Done m_onCardOut, m_onClosed;

    HAS_FIELDS(LootboxComponent);
};
