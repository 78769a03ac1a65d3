/*
 * Shows a piece of ore in the material of its kind and flies it to a target. After the flight it
 * is back at its place in the bin, hidden and ready to be filled again.
 */
#include "films/shredder/ShredderCargoItem.h"

#include "engine/gfx/MeshRenderer.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

FIELDS(ShredderCargoItem, Component, required(basicMaterial), required(premiumMaterial))

void ShredderCargoItem::SetActive(OreShardType type) {
    GetObject().SetActive(true);
    if (auto* renderer = GetObject().Get<MeshRenderer>())
        renderer->SetMaterial(type == OreShardType::BASIC ? basicMaterial : premiumMaterial);
}

void ShredderCargoItem::MoveTo(Object& target, std::function<void()> onArrived) {
    // An order during a flight is dropped, along with its onArrived.
    if (m_flight.IsRunning()) return;
    m_flight = Run([this, &target, onArrived = std::move(onArrived)] { return Fly(target, onArrived); });
}

Routine ShredderCargoItem::Fly(Object& target, std::function<void()> onArrived) {
    constexpr float kSpeed = 100;
    // Home is kept in local terms because the machine may move during the flight.
    const Vec3 home = LocalPosition(), start = GetObject().Position();
    const float seconds = glm::distance(start, target.Position()) / kSpeed;
    for (float progress = 0; progress < 1; progress += seconds == 0 ? 1 : DeltaTime() / seconds) {
        // The height eases in and out: at a quarter of the time it has covered 0.156 of its way.
        const float up = progress * progress * (3 - 2 * progress);
        GetObject().SetPosition(glm::mix(start, target.Position(), Vec3(progress, up, progress)));
        co_await NextFrame{};
    }
    SetLocalPosition(home);
    GetObject().SetActive(false);
    if (onArrived) onArrived();
}
