/*
 * Shows the prizes on the wheel and turns it to a sector that the caller has already chosen. Spin
 * runs a routine that moves the angle along a curve through SetAngle, which also enlarges the
 * prize at the pointer and sounds each change of sector. At the end Stop plays the sound of the
 * win and lets an orc cheer, and after that the caller is told.
 */
#include "screens/liveops/events/wheel/SlotMachineComponent.h"

#include "core/Random.h"
#include "data/Reward.h"
#include "engine/base/Angles.h"
#include "engine/base/Contains.h"
#include "engine/ui/Graphic.h"
#include "presentation/currency/UICurrencyItem.h"
#include "presentation/widgets/UILocalizedText.h"
#include "scene/map/IdleComponent.h"

#include <cmath>

FIELDS(SlotMachineComponent, Component, optional(spinDuration), optional(turnsBeforeStop),
       required(spinCurve), required(wheel), required(rewards), required(m_rewardImages),
       required(m_rewardLabels), required(orcs))

namespace {
// Sector indices, counted from 0. They choose the sound at the stop and have no part in what is
// won.
constexpr int kBetterSectors[] = {3, 7, 11};
// Which orc cheers for each sector.
constexpr int kCheering[] = {0, 0, 1, 1, 2, 2, 3, 3, 3, 4, 4, 4};
constexpr float kSizeAtPointer = 1.2f;

// What is neither a currency nor valor income gets the picture of coins.
CurrencyType PaidIn(const Reward& prize) {
    if (const auto* currency = dynamic_cast<const CurrencyReward*>(&prize)) return currency->type;
    return dynamic_cast<const ValorPerSeconds*>(&prize) ? CurrencyType::ValorToken : CurrencyType::Coins;
}

// Income is told as a length of time: what it comes to changes with the camp. Beside coins "10m" would be
// ten million.
void ShowAmount(UILocalizedText& label, const Reward& prize) {
    // Income is given in seconds: 600 makes 10 minutes, and 7200 makes 120 minutes, shown as 2
    // hours. Hours are whole, the rest is dropped.
    const int64_t minutes = prize.quantity.ToInt64() / 60;
    if (dynamic_cast<const CurrencyReward*>(&prize))
        label.SetText(prize.quantity.ToIdleString());
    else if (minutes >= 60)
        label.SetKey("#TIME_FORMAT_HOURS_ONLY", {minutes / 60});
    else
        label.SetKey("#TIME_FORMAT_MINUTES_ONLY_LONG", {minutes});
}
}    // namespace

void SlotMachineComponent::ShowPrizes(const std::vector<const Reward*>& prizes) {
    // Stops at the shorter of the two lists. Images and labels must be at least as many as the
    // rewards, since they share the index.
    for (size_t i = 0; i < prizes.size() && i < rewards.size(); ++i) {
        m_rewardImages[i]->SetPicture(UICurrencyItem::PictureOf(PaidIn(*prizes[i]), true));
        ShowAmount(*m_rewardLabels[i], *prizes[i]);
    }
}

int SlotMachineComponent::SectorAt(float angle) const {
    const auto count = static_cast<float>(rewards.size());
    // With 12 rewards a sector is 30 degrees wide and centred on its angle: 20 degrees gives 0.67
    // + 0.5 = 1.17, sector 1. For -20 fmod leaves -0.17, which the next line lifts to 11.83,
    // sector 11.
    const float turned = std::fmod(angle / 360 * count + 0.5f, count);    // half a sector to each side
    return static_cast<int>(turned < 0 ? turned + count : turned);
}

void SlotMachineComponent::SetAngle(float angle) {
    // Must be read before m_angle changes, or no change of sector would be heard.
    const int before = GetCurrentSector();
    m_angle = angle;
    wheel->SetLocalRotation(FromAngles({0, angle, 0}));
    const int sector = GetCurrentSector();
    for (int i = 0; i < std::ssize(rewards); ++i)
        rewards[i]->SetLocalScale(Vec3(i == sector ? kSizeAtPointer : 1));
    if (sector != before) m_audioSystem->PostEvent(AudioEvent::SLOTS_NEXT_REWARD_SELECTED);
}

void SlotMachineComponent::Spin(int sector, Done onComplete) {
    m_spin.Stop();
    m_renderController->RequestFps(this, FpsBoost::Fps120);
    const float step = 360 / static_cast<float>(rewards.size());
    // Anywhere in the sector, but so far from its neighbours that nobody doubts which one it is.
    const float place = m_random->Range(-0.45f, 0.45f);
    // Drops the whole turns of earlier spins. From 823.5 the next spin starts at 103.5, which
    // looks the same; otherwise its end, counted from zero, could lie behind the start and the
    // wheel would turn back.
    const float start = std::fmod(m_angle, 360.0f);
    const float end = turnsBeforeStop * 360 + step * (static_cast<float>(sector) + place);
    m_spin = Run([this, sector, start, end, onComplete = std::move(onComplete)]() -> Routine {
        for (float time = 0; time < 1; time += DeltaTime() / spinDuration) {
            SetAngle(start + (end - start) * spinCurve.At(time));
            co_await NextFrame{};
        }
        // The loop leaves once time reaches 1, so its last frame falls short of the end. This puts
        // the wheel exactly on the sector.
        SetAngle(end);
        Stop(sector);
        if (onComplete) onComplete();
    });
}

void SlotMachineComponent::Stop(int sector) {
    // The counterpart of the request in Spin. OnSwitchOff releases as well, for a spin that
    // doesn't get this far.
    m_renderController->ReleaseFps(this);
    m_audioSystem->PostEvent(Contains(kBetterSectors, sector) ? AudioEvent::SLOTS_BETTER_REWARD_ACQUIRED
                                                              : AudioEvent::SLOTS_REWARD_ACQUIRED);
    PlayVictoryAnimation(sector);
}

void SlotMachineComponent::PlayVictoryAnimation(int sector) {
    // The table has 12 entries, so the sector must be from 0 to 11. Sector 7 gives orc 3; if the
    // scene has fewer orcs than the table asks for, nobody cheers.
    const size_t orc = kCheering[sector];
    if (orc < orcs.size()) orcs[orc]->PlayVictory();
}
