#pragma once

#include "core/BigAmount.h"
#include "core/ManagerKinds.h"
#include "engine/base/Services.h"
#include "presentation/widgets/TileRenderData.h"
#include "progression/chiefs/Manager20DomainController.h"

#include <memory>

class CampaignDomainController;
class InventoryDomainController;
struct GameVariant;

// A chief on his card, everywhere in the game: his portrait is the tile's picture, his id its index. Levels
// and stars count from 1.
struct Manager20RenderData : TileRenderData {
    bool useAltMaterial = false;    // in colour; else grey
    int lockedByChapter = 0;        // index of the chapter that brings him; above 0 only while it is to come
    bool equpped = false;
    bool equppable = false;
    ManagerType type = ManagerType::Undefined;
    ManagerRarity rarity = ManagerRarity::Undefined;
    std::string nameKey, nicknameKey;    // not everybody has a nickname

    int level = 0, levelCap = 0, maxLevel = 0;    // up to the cap no cards are needed
    bool isMaxLevel = false;
    int stars = 0, maxStars = 0;
    bool starsUpgradeAvailable = false;    // the next level is a star, and its cards are there

    // What he improves, and by how much: "+50%", "x1.5".
    ManagerStat managerStat = ManagerStat::Undefined;
    std::string statImage;
    std::string statKey1, statKey2;
    std::string statValue, statValueNext, statDelta;
    std::string statMultiplier, statMultiplierNext, statMultiplierDelta;

    // The next promotion.
    float duplicatesRate = 0;    // of its cards; 0 if it takes none
    int duplicatesCount = 0;     // spare cards
    int nextLevelCardsCost = 0;
    BigAmount nextLevelValorCost;
    std::function<bool()> levelUpgradeAvailable;    // whether the valor is there now; none: no
    bool noDuplicatesRequiredEver = false;

    class Factory;
};

class Manager20RenderData::Factory {
public:
    using Data = std::shared_ptr<Manager20RenderData>;

    Data Create(const Manager20& manager) const;
    Data Create(const ManagerDefinition& definition) const;    // somebody whom the tribe hasn't met yet
    Data CreateThumb(const Manager20& manager, bool isActive) const;
    // Of who betters a mine, a recipe or a good; none if nobody does.
    template <class Place>
    Data CreateThumbFor(ManagerStat stat, const Place& place) const {
        const Manager20* manager = m_manager20DC->GetActiveManagerForStat(stat, place);
        return manager ? CreateThumb(*manager, m_manager20DC->IsEquipped(manager->Id())) : nullptr;
    }
    // Of who would better a mine once the tribe has met him; none if there is nobody left.
    Data CreateToCome(ManagerStat stat, int mineId) const;
    // "x3": cards that were just won, by whoever keeps their spare ones.
    Data CreateWithCounter(const Manager20& manager, int count, const ManagerInventory& owner) const;

    // "x1.25", "+.5", "x12k"
    static std::string GetMultiplierAsString(std::string_view sign, float multiplier);

private:
    Data Create(const Manager20& manager, const ManagerInventory& owner) const;
    void SetPromotion(Manager20RenderData& data, const Manager20& manager,
                      const ManagerInventory& owner) const;

    Injected<CampaignDomainController> m_campaignDC;
    Injected<GameVariant> m_variant;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<Manager20DomainController> m_manager20DC;
};
