#pragma once

#include "engine/gfx/Material.h"
#include "scene/map/MapObjectComponent.h"

class AudioSystem;
class MinePriceComponent;
class MinerComponent;
class NodeFiles;
class ParticleSystem;
class ShipComponent;
class WalkingGround;

// A mine site. Unbuilt it shows its price as soon as its set is revealed; built it has a miner who swings his
// pick and a porter who follows the simulation.
class MineComponent : public MapObjectComponent {
public:
    // The models of both orcs, the chips that all miners of an area share, and the ground they walk on.
    void SetUnits(std::string porterResource, std::string minerResource, ParticleSystem* chips,
                  const WalkingGround* ground);

    Vec3 CanvasPosition() const override;    // over the place where the ore arrives
    void SetData(const std::shared_ptr<MapObjectRenderData>& data) override;
    void Reveal() override;
    void PopUpPrice(float delay);    // seconds; it can be bought meanwhile
    void SetSelected(bool isSelected) override;
    void Shutdown() override { ReleaseUnits(); }

protected:
    void Update() override;

private:
    void LoadUnits();
    void ReleaseUnits();
    void ShowPrice();
    void HandlePorterTapped();

    MinePriceComponent* priceComponent = nullptr;
    Object* m_minerPoint = nullptr;      // where the miner stands, and his facing
    Object* m_minePoint = nullptr;       // where the porter's way begins
    Object* m_storagePoint = nullptr;    // and where it ends
    MaterialName m_cargoMaterial;        // the ore on the porter's back

    Injected<AudioSystem> m_audioSystem;
    Injected<NodeFiles> m_nodeFiles;
    Injected<Materials> m_materials;
    std::string m_porterResource, m_minerResource;
    ParticleSystem* m_chips = nullptr;
    const WalkingGround* m_ground = nullptr;
    std::shared_ptr<MapMineRenderData> m_mineData;
    ObjRef<MinerComponent> m_miner;
    ObjRef<ShipComponent> m_ship;
    Subscriptions m_subscriptions;

    HAS_FIELDS(MineComponent);
};
