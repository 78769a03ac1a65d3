/*
 * Lets the swing animation drive the miner's sounds and chips, so that they stay in time at any
 * tempo. Start puts two events on the first clip, and OnClipEvent answers them with PlayImpact or
 * a burst of chips. The burst also draws the tempo for what follows.
 */
#include "scene/map/MinerComponent.h"

#include "core/Random.h"
#include "engine/anim/Clip.h"
#include "engine/anim/ParticleSystem.h"
#include "engine/audio/Sounds.h"

FIELDS(MinerComponent, Component, required(m_animator), required(axeEdge), optional(audioSource),
       optional(axeAudioClip), optional(hitAudioClip), optional(forceAxeSound))

namespace {
constexpr const char* kHeard = "AudioEvent";
constexpr const char* kChips = "EmitEvent";
constexpr int kChipsASwing = 15;
}    // namespace

void MinerComponent::SetSelected(bool isSelected) {
    m_selected = isSelected;
    if (!audioSource) return;
    audioSource->minDistance = isSelected ? 15 : 2;
    audioSource->maxDistance = isSelected ? 400 : 100;
}

// Neighbours don't swing in step.
void MinerComponent::OnSwitchOn() {
    ChangeTempo();
    m_animator->Play("Mining", m_random->Range(0, 1));
}

void MinerComponent::ChangeTempo() { m_animator->SetFloat("MiningSpeed", m_random->Range(0.6f, 1.15f)); }

void MinerComponent::Start() {
    // A second set of events on the shared clip would make each impact sound and scatter twice.
    const std::vector<std::shared_ptr<Clip>> clips = m_animator->Clips();
    // The first miner has added them for all.
    if (clips.empty() || !clips.front()->Events().empty()) return;
    Clip& swing = *clips.front();
    // The sound comes slightly ahead of the chips: in a clip of 2 seconds at 0.96 and 1.066.
    if (audioSource && !hitAudioClip.empty()) swing.AddEvent(0.48f * swing.Length(), kHeard);
    swing.AddEvent(0.533f * swing.Length(), kChips);
}

void MinerComponent::OnClipEvent(std::string_view function) {
    if (function == kHeard) PlayImpact();
    if (function != kChips) return;
    ChangeTempo();    // each swing has its own
    if (m_chips) m_chips->Emit(kChipsASwing, axeEdge->Position(), true, m_ore);
}

void MinerComponent::PlayImpact() {
    // Up close both sounds play together, the axe a little softer: at 0.5 for the hit it gets
    // 0.425.
    if (m_selected || forceAxeSound) {
        const float volume = m_random->Range(0.45f, 0.5f);
        PlayOne(hitAudioClip, volume);
        PlayOne(axeAudioClip, 0.85f * volume);
        return;
    }
    const float chance = m_random->Range(0, 1);
    const int all = static_cast<int>(axeAudioClip.size() + hitAudioClip.size());
    // Weighted by the length of the lists: with three axe names and one hit name, draws below 3 go
    // to the axe.
    const bool isAxe = m_random->Next(all) < static_cast<int>(axeAudioClip.size());
    // Squaring makes quiet impacts more frequent within 0.3 to 1: a chance of 0.5 gives only
    // 0.475.
    PlayOne(isAxe ? axeAudioClip : hitAudioClip, 0.3f + 0.7f * chance * chance);
}

void MinerComponent::PlayOne(const std::vector<std::string>& names, float volume) {
    // An empty list stays silent.
    if (!names.empty()) audioSource->PlayOneShot(m_sounds->Get(m_random->TakeRandom(names)), volume);
}
