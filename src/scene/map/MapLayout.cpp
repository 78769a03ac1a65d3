/*
 * Keeps one area in step with the player's progress. Initialize wires the clicks, closes
 * everything and then applies the data and the open sets; after that, sets are unlocked one by
 * one. Three things follow from the active fog shapes and must agree: the fog picture, the bounds
 * of the camera and the mist around the open land. PartMistOver shrinks a shape for a while, and
 * EndParting brings all of them back to full size, whether the show ran out or was cut short.
 */
#include "scene/map/MapLayout.h"

#include "engine/anim/ParticleSystem.h"
#include "engine/base/Contains.h"
#include "engine/base/FindBy.h"
#include "engine/gfx/MeshRenderer.h"
#include "engine/scene/NodeFile.h"
#include "scene/camera/CameraRig.h"
#include "scene/map/FogOfWar.h"
#include "scene/map/MapIntroAnimation.h"
#include "scene/map/MineComponent.h"
#include "scene/map/Mist.h"
#include "scene/map/OreOrbComponent.h"
#include "scene/map/PointBurstContainer.h"
#include "scene/map/WalkingGround.h"

#include <algorithm>
#include <iterator>
#include <limits>

FIELDS(MapLayout, Component, required(m_rig), optional(defaultPosition), optional(defaultFov),
       optional(m_ground), optional(m_storage), optional(m_refinery), optional(m_constructor),
       optional(m_beacon), optional(m_bonfire), optional(m_mapObj), optional(m_mines),
       optional(mineParticleSystem), optional(m_walkingGround), optional(m_fowCamera), optional(m_fowSets),
       optional(m_introAnimation), optional(m_oreOrb), optional(m_oreOrbGroup),
       optional(m_pointBurstContainer), optional(m_greatHallHelpLine), optional(m_mist))

namespace {
constexpr float kPartingBegins = 0.5f;    // seconds after new land was opened: the camera is nearly there
}

void MapLayout::OnCreate() {
    // One entry for each set, in the same order, so that a set's number finds both its shape and
    // its opening. The true sizes are taken here, before anything has shrunk them.
    for (Object* shape : m_fowSets) m_openings.push_back(GrowingLand({shape}));
}

void MapLayout::Initialize(const MapRenderData& data) {
    m_mapObjects = m_mapObj;
    m_mapObjects.insert(m_mapObjects.end(), m_mines.begin(), m_mines.end());
    for (MapObjectComponent* object : m_mapObjects) {
        object->Initialize();
        m_subscriptions.Listen(object->OnMapObjectClicked,
                               [this](MapObjectComponent& clicked) { onMapObjectClicked.Raise(clicked); });
        m_subscriptions.Listen(object->OnSiteClicked,
                               [this](MapObjectComponent& clicked) { onSiteClicked.Raise(clicked); });
    }
    for (MineComponent* mine : m_mines)
        mine->SetUnits(data.porterResourceName, data.minerResourceName, mineParticleSystem, m_walkingGround);
    // Resetting drops the data and the revealed state of each object, so it has to come before
    // both are filled in below.
    ResetMap();
    // Comes before the sets are opened, because unlocking set 1 hides the line again whatever the
    // data says.
    if (m_greatHallHelpLine) m_greatHallHelpLine->SetActive(data.greatHallHelpLineEnabled);
    for (const auto& object : data.mapObjects) UpdateMapObject(object);
    for (const int set : data.visibleMineSets) UnlockMineSet(set);
    if (m_pointBurstContainer) m_pointBurstContainer->GeneratePool(data.pointBurstPoolSize);
}

void MapLayout::Shutdown() {
    m_subscriptions.Clear();
    if (m_pointBurstContainer) m_pointBurstContainer->OnRelease();
    for (MapObjectComponent* object : m_mapObjects) object->Shutdown();
}

void MapLayout::ResetMap() {
    m_rig->JumpTo(defaultPosition);
    m_rig->SetFov(defaultFov);
    for (MapObjectComponent* object : m_mapObjects) object->ResetMapObject();
    if (m_oreOrb) m_oreOrb->Hide();
    // A growth still under way would go on resizing its shape after the reset.
    EndParting();
    // Starts at 1: the shape of set 0 is left as it is.
    for (size_t set = 1; set < m_fowSets.size(); ++set) m_fowSets[set]->SetActive(false);
    RebuildFogOfWar();
}

void MapLayout::RebuildFogOfWar() {
    if (m_fowCamera) m_fowCamera->Redraw();
}

MapObjectComponent* MapLayout::GetMapObject(MapObjectID id) const {
    return FindBy(m_mapObjects, id, &MapObjectComponent::GetMapObjectID);
}

void MapLayout::UpdateMapObject(const std::shared_ptr<MapObjectRenderData>& data) {
    if (MapObjectComponent* object = GetMapObject(data->id)) object->SetData(data);
}

bool MapLayout::HasLandFor(int set) const { return set >= 0 && set < static_cast<int>(m_fowSets.size()); }

void MapLayout::UnlockMineSet(int set) {
    if (!HasLandFor(set)) return;
    EndParting();    // the bounds are measured on land that is open
    m_fowSets[static_cast<size_t>(set)]->SetActive(true);
    if (set == 1 && m_greatHallHelpLine) m_greatHallHelpLine->SetActive(false);
    // Goes through all objects, not just the mines, since others can belong to a set too.
    for (MapObjectComponent* object : m_mapObjects)
        if (object->Set() == set) object->Reveal();
    RebuildFogOfWar();
}

void MapLayout::UpdateCameraPanBounds(std::span<const int> unlockedSets) {
    constexpr float kFar = std::numeric_limits<float>::max();
    // An inside-out range, which the first object turns into a real one: a single object at x = 5
    // gives 5 to 5. If nothing is included, maxX stays below minX and the camera keeps its old
    // bounds.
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
        if (Contains(unlockedSets, object->Set())) include(object);
    if (maxX >= minX) m_rig->SetContentBounds(minX, maxX, minZ, maxZ);
    // Measured at the shapes' present size, so this has to run before PartMistOver shrinks the new
    // one.
    const OpenLand land = FindOpenLand(unlockedSets);
    m_rig->SetOpenLand(land);
    if (m_mist) m_mist->Surround(land);
}

// Below the shapes that lift the mist.
OpenLand MapLayout::FindOpenLand(std::span<const int> unlockedSets) const {
    // A triangle counts as open if the mean alpha of its corners reaches half of 65535. Two full
    // corners and an empty one give 43690, which is open; a single full corner gives 21845, which
    // is not.
    constexpr int kHalfOpen = 65535 / 2;
    OpenLand land;
    DrawList shapes;
    for (const int set : unlockedSets)
        if (HasLandFor(set))
            if (MeshRenderer* shape = m_fowSets[static_cast<size_t>(set)]->Get<MeshRenderer>())
                shape->AddTo(shapes);
    for (const MeshDraw& shape : shapes.meshes)
        for (int i = shape.firstIndex; i + 2 < shape.firstIndex + shape.indexCount; i += 3) {
            Vec3 middle(0);
            int open = 0;
            for (int k = 0; k < 3; ++k) {
                const Vertex& corner = shape.mesh->vertices[shape.mesh->indices[i + k]];
                middle += corner.position / 3.0f;
                open += corner.color[3] / 3;
            }
            // The middle of the triangle goes from the mesh's own space into the world; the 1
            // makes the shape's position count.
            if (open >= kHalfOpen) land.Add(shape.place * Vec4(middle, 1));
        }
    return land;
}

void MapLayout::Construct(const std::shared_ptr<MapObjectRenderData>& data,
                          std::function<void()> onComplete) {
    MapObjectComponent* object = GetMapObject(data->id);
    object->Construct(Puffs(m_dust, "prefab/dust.scene"),
                      [this, object, data, onComplete = std::move(onComplete)] {
                          // The new data waits until the building stands, since SetData switches
                          // between the two models at once and would spoil the animation.
                          object->SetData(data);
                          RebuildFogOfWar();
                          if (onComplete) onComplete();
                      });
}

void MapLayout::PartMist(std::function<void()> onComplete) {
    // Only PlayIntroAnimation comes here, after it has made sure that there is an animation. The
    // flag stays up until the camera's time is over.
    if (m_mist) m_mist->isParting = true;
    m_introAnimation->PlayIntro([this, onComplete = std::move(onComplete)] {
        if (m_mist) m_mist->isParting = false;
        if (onComplete) onComplete();
    });
}

std::optional<Vec3> MapLayout::PartMistOver(int set) {
    if (!HasLandFor(set)) return std::nullopt;
    constexpr float kFirstPrice = 1.35f, kBetweenPrices = 0.15f;    // seconds
    MineList mines;
    std::ranges::copy_if(m_mines, std::back_inserter(mines), [&](auto* mine) { return mine->Set() == set; });
    if (mines.empty()) return std::nullopt;
    Vec3 middle(0);
    // Three mines get 1.35, 1.5 and 1.65 seconds, while the land grows from 0.5 to 1.9, so the
    // prices come in its last part.
    float price = kFirstPrice;
    for (MineComponent* mine : mines) {
        // Each mine adds its share of the mean, so the sum is the middle itself.
        middle += mine->GetObject().Position() / static_cast<float>(mines.size());
        mine->PopUpPrice(price);
        price += kBetweenPrices;
    }
    PartMistFrom(middle, m_openings[set]);
    BlowMistAway(mines);
    return middle;
}

void MapLayout::PartMistFrom(const Vec3& middle, const GrowingLand& land) {
    constexpr float kSeconds = 1.4f, kLeast = 0.01f;
    // The land is held by reference. It is an element of m_openings, which grows in OnCreate
    // alone, so it stays where it is while the tween runs.
    const auto grow = [this, middle, &land](float share) {
        land.Show(middle, share);
        RebuildFogOfWar();
    };
    // Shrinks the land at once; otherwise it would lie open at full size for the half second
    // before the growth begins.
    grow(kLeast);
    if (m_mist) m_mist->isParting = true;
    m_parting = m_tweens->MakeSequence(this);
    m_parting.Insert(kPartingBegins, m_tweens->To(this, kLeast, 1, kSeconds, grow).SetEase(Ease::InOutQuad));
    // The natural end takes the same way as an interruption, so the flag and the sizes are set
    // right in one place.
    m_parting.OnComplete([this] { EndParting(); });
}

void MapLayout::BlowMistAway(const MineList& mines) {
    constexpr int kGusts = 3, kWisps = 5;    // of each gust, over each mine
    constexpr float kBetweenGusts = 0.25f;
    ParticleSystem* wisps = Puffs(m_wisps, "prefab/whiff.scene");
    if (!wisps) return;
    Sequence wind = m_tweens->MakeSequence(this);
    wind.Wait(kPartingBegins);
    for (int gust = 0; gust < kGusts; ++gust) {
        // The list is copied, for the caller's own is gone before the first gust. Gusts come at
        // 0.5, 0.75 and 1 second; two mines get 2 * 5 wisps from each.
        wind.Call([mines, wisps] {
            for (const MineComponent* mine : mines) wisps->Emit(kWisps, mine->GetObject().Position());
        });
        wind.Wait(kBetweenGusts);
    }
}

void MapLayout::EndParting() {
    // Stopped first, or the next step of the tween would shrink the land again. This also runs
    // when nothing is parting, as on a reset.
    m_parting.Stop();
    for (const GrowingLand& land : m_openings) land.ShowAll();
    if (m_mist) m_mist->isParting = false;
    RebuildFogOfWar();
}

ParticleSystem* MapLayout::Puffs(ParticleSystem*& known, std::string_view file) {
    // The reference is to the caller's member, m_dust or m_wisps, so the file is built once. After
    // a failure it stays null and the next call tries again; the callers then do without puffs.
    if (known) return known;
    Object* puffs = m_nodeFiles->Build(GetScene(), std::string(file), &GetObject());
    if (!puffs) return nullptr;
    puffs->SetActive(true);
    return known = puffs->Get<ParticleSystem>();
}

void MapLayout::PlayIntroAnimation(CameraAnimationType type, std::function<void()> onComplete) {
    if (m_introAnimation && type == CameraAnimationType::Short)
        m_introAnimation->PlayShortIntro(onComplete);
    else if (m_introAnimation && type == CameraAnimationType::Long)
        PartMist(std::move(onComplete));
    else if (onComplete)
        onComplete();
}

void MapLayout::SpawnPointBurst(MapObjectID id, std::shared_ptr<PointBurstRenderData> data) {
    const MapObjectComponent* object = GetMapObject(id);
    if (object && m_pointBurstContainer)
        m_pointBurstContainer->SpawnPointBurst(object->CanvasPosition(), std::move(data));
}

void MapLayout::SetOrbVisible(bool isVisible, bool isImmediate) {
    if (!m_oreOrb) return;
    if (!isVisible) return m_oreOrb->Hide();
    // Without a group of places the orb appears where it already stands.
    m_oreOrb->Show(m_oreOrbGroup ? m_oreOrbGroup->RandomOorbPosition() : m_oreOrb->GetObject().Position(),
                   isImmediate);
}

void MapLayout::PickUpOrb() {
    if (m_oreOrb) m_oreOrb->PickUpOrb();
}
