/*
 * Plays a chest's movements and lets the clips say when something has happened. OnCreate puts
 * named events on the clips, and OnClipEvent passes each one to its handler. The two Play methods
 * store a callback and set a trigger; the handler for the matching event runs that callback later.
 */
#include "screens/progression/chests/LootboxComponent.h"

#include "core/Random.h"
#include "engine/audio/AudioSource.h"
#include "engine/audio/Sounds.h"

#include <algorithm>

FIELDS(LootboxComponent, Component, required(m_animator), required(m_ps), required(m_audioSource),
       required(m_hitClip), required(m_openClip), required(m_closeClip), required(m_cardFlyClip))

namespace {
struct TimedEvent {
    std::string_view clip;
    float share;    // of the clip's length
    std::string_view function;
};
// In a clip of 2 seconds, a share of 0.26 falls at 0.52 seconds. "Open" and "Next" both end in
// CardOutEvent, "Close" and "End" in ClosedEvent.
constexpr TimedEvent kEvents[] = {
    {"Start", 0.26f, "HitEvent"},    {"Open", 0.3f, "PlayOpenSFX"},   {"Open", 0.57f, "CardOutEvent"},
    {"Next", 0.26f, "CardOutEvent"}, {"Close", 0.48f, "ClosedEvent"}, {"End", 0.5f, "ClosedEvent"},
};
}    // namespace

// All chests of a kind share their clips: the first one adds the events for the others.
void LootboxComponent::OnCreate() {
    // An event already on the clip is not added again; otherwise its handler would run twice.
    for (const std::shared_ptr<Clip>& clip : m_animator->Clips())
        for (const auto& [name, share, function] : kEvents)
            if (name == clip->Name() &&
                std::ranges::find(clip->Events(), function, &ClipEvent::function) == clip->Events().end())
                clip->AddEvent(clip->Length() * share, std::string(function));
}

void LootboxComponent::PlayDrawNextCard(Done onCardOut) {
    // Only one callback is kept: a second call before the card is out replaces the first.
    m_onCardOut = std::move(onCardOut);
    m_animator->SetTrigger("Next");
}

void LootboxComponent::PlayCloseTheBox(Done onClosed) {
    PlaySound(m_closeClip, 1);
    m_onClosed = std::move(onClosed);
    m_animator->SetTrigger("Close");
}

void LootboxComponent::OnClipEvent(std::string_view function) {
    if (function == "HitEvent") return HitEvent();
    if (function == "PlayOpenSFX") return PlayOpenSFX();
    if (function == "CardOutEvent") return CardOutEvent();
    // Other names are ignored.
    if (function == "ClosedEvent") return ClosedEvent();
}

void LootboxComponent::HitEvent() { PlaySound(m_hitClip, 0.75f); }

void LootboxComponent::PlayOpenSFX() { PlaySound(m_openClip, 1); }

void LootboxComponent::CardOutEvent() {
    PlaySound(m_cardFlyClip, m_random->Range(0.85f, 1));
    m_ps->SetActive(true);
    // Cleared before the call, so the callback may ask for the next card without its new callback
    // being wiped.
    if (const Done onCardOut = std::exchange(m_onCardOut, nullptr)) onCardOut();
}

void LootboxComponent::ClosedEvent() {
    m_ps->SetActive(false);
    if (const Done onClosed = std::exchange(m_onClosed, nullptr)) onClosed();
}

void LootboxComponent::PlaySound(const std::string& name, float volume) {
    m_audioSource->PlayOneShot(m_sounds->Get(name), volume);
}
