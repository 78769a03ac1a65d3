#include "scene/map/MapLayout.h"

#include "engine/anim/ParticleSystem.h"
#include "scene/camera/CameraRig.h"
#include "scene/map/MineComponent.h"
#include "scene/map/WalkingGround.h"

#include <algorithm>
#include <limits>

FIELDS(MapLayout, Component, required(m_rig), optional(defaultPosition), optional(defaultFov),
       optional(m_ground), optional(m_storage), optional(m_refinery), optional(m_constructor),
       optional(m_beacon), optional(m_bonfire), required(m_mapObj), required(m_mines),
       optional(mineParticleSystem), required(m_walkingGround), optional(m_fowSets))

void MapLayout::Initialize(const MapRenderData& data) {
    m_mapObjects = m_mapObj;
    m_mapObjects.insert(m_mapObjects.end(), m_mines.begin(), m_mines.end());
    for (MapObjectComponent* object : m_mapObjects) {
        object->Initialize();
        m_subscriptions.Listen(object->OnMapObjectClicked,
                               [this](MapObjectComponent& clicked) { onMapObjectClicked.Raise(clicked); });
    }
    for (MineComponent* mine : m_mines)
        mine->SetUnits(data.porterResourceName, data.minerResourceName, mineParticleSystem, m_walkingGround);
    ResetMap();
    for (const auto& object : data.mapObjects) UpdateMapObject(object);
    for (const int set : data.visibleMineSets) UnlockMineSet(set);
}

void MapLayout::Shutdown() {
    m_subscriptions.Clear();
    for (MapObjectComponent* object : m_mapObjects) object->Shutdown();
}

void MapLayout::ResetMap() {
    m_rig->JumpTo(defaultPosition);
    m_rig->SetFov(defaultFov);
    for (MapObjectComponent* object : m_mapObjects) object->ResetMapObject();
    for (size_t set = 1; set < m_fowSets.size(); ++set) m_fowSets[set]->SetActive(false);
}

MapObjectComponent* MapLayout::GetMapObject(MapObjectID id) const {
    const auto found =
        std::find_if(m_mapObjects.begin(), m_mapObjects.end(),
                     [id](const MapObjectComponent* object) { return object->GetMapObjectID() == id; });
    return found == m_mapObjects.end() ? nullptr : *found;
}

void MapLayout::UpdateMapObject(const std::shared_ptr<MapObjectRenderData>& data) {
    if (MapObjectComponent* object = GetMapObject(data->id)) object->SetData(data);
}

void MapLayout::UnlockMineSet(int set) {
    if (set >= 0 && set < static_cast<int>(m_fowSets.size())) m_fowSets[static_cast<size_t>(set)]->SetActive(true);
    for (MapObjectComponent* object : m_mapObjects)
        if (object->Set() == set) object->Reveal();
}

void MapLayout::UpdateCameraPanBounds(std::span<const int> unlockedSets) {
    constexpr float kFar = std::numeric_limits<float>::max();
    float minX = kFar, maxX = -kFar, minZ = kFar, maxZ = -kFar;
    const auto include = [&](const MapObjectComponent* object) {
        if (!object) return;
        const Vec3 place = object->GetObject().Position();
        minX = std::min(minX, place.x), maxX = std::max(maxX, place.x);
        minZ = std::min(minZ, place.z), maxZ = std::max(maxZ, place.z);
    };
    for (const MapObjectComponent* fixed :
         {m_ground, m_storage, m_refinery, m_constructor, m_beacon, m_bonfire})
        include(fixed);
    for (const MapObjectComponent* object : m_mapObjects)
        if (std::find(unlockedSets.begin(), unlockedSets.end(), object->Set()) != unlockedSets.end())
            include(object);
    if (maxX >= minX) m_rig->SetContentBounds(minX, maxX, minZ, maxZ);
}

void MapLayout::Construct(const std::shared_ptr<MapObjectRenderData>& data,
                          std::function<void()> onComplete) {
    MapObjectComponent* object = GetMapObject(data->id);
    object->Construct([object, data, onComplete = std::move(onComplete)] {
        object->SetData(data);
        if (onComplete) onComplete();
    });
}
