/*
 * Shows a mine either as a site with a price tag or as a working mine with a miner and a porter.
 * SetUnits has to come before the first SetData for a built mine, because LoadUnits then reads the
 * resource names. SetData picks the state and loads or releases the orcs, and Update hands the
 * simulation's values to the porter in each frame.
 */
#include "scene/map/MineComponent.h"

#include "engine/base/Log.h"
#include "engine/gfx/Colors.h"
#include "engine/scene/NodeFile.h"
#include "engine/scene/Scene.h"
#include "presentation/sound/AudioSystem.h"
#include "scene/map/MinePriceComponent.h"
#include "scene/map/MinerComponent.h"
#include "scene/map/ShipClickHandler.h"
#include "scene/map/ShipComponent.h"

#include <algorithm>

FIELDS(MineComponent, MapObjectComponent, optional(priceComponent), required(m_minerPoint),
       required(m_minePoint), required(m_storagePoint), optional(m_cargoMaterial))

namespace {
// "prefab.OrcMiner" is prefab/OrcMiner.scene.
std::string FileOf(std::string resource) {
    std::replace(resource.begin(), resource.end(), '.', '/');
    return resource + ".scene";
}
}    // namespace

void MineComponent::SetUnits(std::string porterResource, std::string minerResource, ParticleSystem* chips,
                             const WalkingGround* ground) {
    m_porterResource = std::move(porterResource);
    m_minerResource = std::move(minerResource);
    m_chips = chips;
    m_ground = ground;
    if (priceComponent) priceComponent->GetObject().SetActive(false);
}

Vec3 MineComponent::CanvasPosition() const { return m_storagePoint->Position() + Vec3(0, 5, 0); }

void MineComponent::SetData(const std::shared_ptr<MapObjectRenderData>& data) {
    MapObjectComponent::SetData(data);
    // Null if the record isn't a mine's; Reveal, ShowPrice and Update check for that.
    m_mineData = std::dynamic_pointer_cast<MapMineRenderData>(data);
    // Off in either case: a built mine has no price, and for a site ShowPrice switches it on
    // again.
    if (priceComponent) priceComponent->GetObject().SetActive(false);
    if (!data->constructed) {
        ReleaseUnits();
        // Before the reveal the tag stays hidden, and Reveal shows it later. So the price appears
        // whichever of the two calls comes last.
        if (IsRevealed()) ShowPrice();
        return;
    }
    // New data for a mine already at work keeps its orcs and only sets up the porter again.
    if (!m_ship) LoadUnits();
    if (m_ship) m_ship->Init(m_ground, m_storagePoint->Position(), m_minePoint->Position(), m_cargoMaterial);
}

void MineComponent::Reveal() {
    MapObjectComponent::Reveal();
    if (!m_mineData)
        LogError(this, "error {}", GetObject().Name());
    else if (!m_mineData->constructed)
        ShowPrice();
}

void MineComponent::SetSelected(bool isSelected) {
    if (m_miner) m_miner->SetSelected(isSelected);
    MapObjectComponent::SetSelected(isSelected);
}

void MineComponent::ShowPrice() {
    if (!priceComponent || !m_mineData) return;
    priceComponent->GetObject().SetActive(true);
    priceComponent->SetData(m_mineData->id.id, m_mineData->unlockCost.quantity, m_mineData->purchaseAvailable,
                            m_mineData->isWanted);
}

void MineComponent::PopUpPrice(float delay) {
    if (priceComponent && priceComponent->GetObject().IsSwitchedOn()) priceComponent->PopUp(delay);
}

void MineComponent::LoadUnits() {
    Object* miner = m_nodeFiles->Build(GetScene(), FileOf(m_minerResource), &GetObject());
    Object* porter = m_nodeFiles->Build(GetScene(), FileOf(m_porterResource), &GetObject());
    if (miner) m_miner = miner->Get<MinerComponent>();
    if (porter) m_ship = porter->Get<ShipComponent>();
    // Either file may fail to yield its component; the other orc is still set up.
    if (m_miner) {
        miner->SetPosition(m_minerPoint->Position());
        miner->SetRotation(m_minerPoint->Rotation());
        const std::string& cargo = m_cargoMaterial.name;
        // Without a named material the chips are white.
        const Vec4 ore = cargo.empty() ? Vec4(1) : m_materials->Get(cargo).color;
        m_miner->Init(m_chips, {ToShown(ore.r), ToShown(ore.g), ToShown(ore.b), 1});
        // Switched on only once the miner has his place, his chips and their colour.
        miner->SetActive(true);
    }
    if (!m_ship) return;
    // Lasts as long as the porter: ReleaseUnits clears it before destroying him.
    if (ShipClickHandler* taps = porter->Get<ShipClickHandler>())
        m_subscriptions.Listen(taps->onTapped, [this] { HandlePorterTapped(); });
    porter->SetActive(true);
}

void MineComponent::HandlePorterTapped() {
    m_mineData->stunPorter();
    m_audioSystem->PostEvent(AudioEvent::PORTER_TAPPED);
}

void MineComponent::ReleaseUnits() {
    m_subscriptions.Clear();
    if (m_miner) m_miner->GetObject().Destroy();
    if (m_ship) m_ship->GetObject().Destroy();
    // Cleared so that the next SetData for a built mine loads both orcs again.
    m_miner = nullptr;
    m_ship = nullptr;
}

void MineComponent::Update() {
    // The check for constructed also guards the calls below, since those functions are empty in a
    // site's record.
    if (!m_ship || !m_mineData || !m_mineData->constructed) return;
    m_ship->UpdateShip(m_mineData->shipPosition(), m_mineData->hasCargo(), m_mineData->shipSpeed(),
                       m_mineData->stunFactor());
}
