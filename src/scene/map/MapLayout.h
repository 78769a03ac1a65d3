#pragma once

#include "scene/map/GrowingLand.h"
#include "scene/map/MapObjectComponent.h"

#include <optional>
#include <span>

class CameraRig;
class FogOfWar;
class MapIntroAnimation;
class MineComponent;
class Mist;
class NodeFiles;
class OpenLand;
class OreOrbComponent;
class OreOrbGroup;
class ParticleSystem;
class PointBurstContainer;
class WalkingGround;
struct PointBurstRenderData;

// How the camera comes home.
ENUM(CameraAnimationType, None, Short, Long)

// The root of an area: its camera, everything that can be tapped, its mines, and the fog over land that
// nobody has opened yet. The home screen talks to the map through it alone.
class MapLayout : public Component {
public:
    void Initialize(const MapRenderData& data);
    void Shutdown();

    void UpdateMapObject(const std::shared_ptr<MapObjectRenderData>& data);
    void UnlockMineSet(int set);    // lifts its fog and lets its mines be bought
    void UpdateCameraPanBounds(std::span<const int> unlockedSets);
    // New land opens before the player's eyes: the mist parts from the middle of its mines, and last their
    // prices pop up. Called once the set is unlocked and the camera knows its bounds. Answers where that is;
    // nowhere without mines.
    std::optional<Vec3> PartMistOver(int set);
    void Construct(const std::shared_ptr<MapObjectRenderData>& data, std::function<void()> onComplete);
    void PlayIntroAnimation(CameraAnimationType type, std::function<void()> onComplete);

    // A number that rises over a thing of the map; nothing if there is no such thing.
    void SpawnPointBurst(MapObjectID id, std::shared_ptr<PointBurstRenderData> data);
    void SetOrbVisible(bool isVisible, bool isImmediate);    // at once, or with its entrance
    void PickUpOrb();

    CameraRig& Rig() const { return *m_rig; }
    MapObjectComponent* GetMapObject(MapObjectID id) const;    // none if the area has no such thing
    std::span<MineComponent* const> Mines() const { return m_mines; }

    Event<MapObjectComponent&> onMapObjectClicked;
    Event<MapObjectComponent&> onSiteClicked;

protected:
    void OnCreate() override;

private:
    void ResetMap();
    void RebuildFogOfWar();
    bool HasLandFor(int set) const;    // an earlier or a later camp may have more mines than this area
    OpenLand FindOpenLand(std::span<const int> unlockedSets) const;
    void PartMist(std::function<void()> onComplete);
    using MineList = std::vector<MineComponent*>;
    void PartMistFrom(const Vec3& middle, const GrowingLand& land);
    void BlowMistAway(const MineList& mines);
    void EndParting();    // all land as it is
    ParticleSystem* Puffs(ParticleSystem*& known, std::string_view file);

    CameraRig* m_rig = nullptr;
    Vec3 defaultPosition{4.8f, 130, -172.4f};
    float defaultFov = 26;
    // What bounds the camera even where nothing is open yet.
    MapObjectComponent* m_ground = nullptr;
    MapObjectComponent* m_storage = nullptr;
    MapObjectComponent* m_refinery = nullptr;
    MapObjectComponent* m_constructor = nullptr;
    MapObjectComponent* m_beacon = nullptr;
    MapObjectComponent* m_bonfire = nullptr;
    std::vector<MapObjectComponent*> m_mapObj;    // all but the mines
    std::vector<MineComponent*> m_mines;
    ParticleSystem* mineParticleSystem = nullptr;
    WalkingGround* m_walkingGround = nullptr;
    FogOfWar* m_fowCamera = nullptr;
    Mist* m_mist = nullptr;
    std::vector<Object*> m_fowSets;    // what each mine set reveals, by its id
    MapIntroAnimation* m_introAnimation = nullptr;
    OreOrbComponent* m_oreOrb = nullptr;
    OreOrbGroup* m_oreOrbGroup = nullptr;
    PointBurstContainer* m_pointBurstContainer = nullptr;
    Object* m_greatHallHelpLine = nullptr;    // leads beginners to their orders, until set 1 is open

    Injected<NodeFiles> m_nodeFiles;
    Injected<Tweens> m_tweens;
    std::vector<MapObjectComponent*> m_mapObjects;    // all; searched in this order
    std::vector<GrowingLand> m_openings;              // of each mine set, at its true size
    Sequence m_parting;
    ParticleSystem* m_dust = nullptr;    // this and the next are made when they are first needed
    ParticleSystem* m_wisps = nullptr;
    Subscriptions m_subscriptions;

    HAS_FIELDS(MapLayout);
};
