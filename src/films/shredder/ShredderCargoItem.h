#pragma once

#include "engine/gfx/Material.h"
#include "engine/scene/Component.h"
#include "films/shredder/OreShardType.h"

#include <functional>

// A piece of ore in the machine's bin: hidden until it is filled, and again once it is unloaded.
class ShredderCargoItem : public Component {
public:
    void SetActive(OreShardType type);
    void MoveTo(Object& target, std::function<void()> onArrived = nullptr);    // once at a time

private:
    Routine Fly(Object& target, std::function<void()> onArrived);

    MaterialName basicMaterial, premiumMaterial;
    RoutineHandle m_flight;

    HAS_FIELDS(ShredderCargoItem);
};
