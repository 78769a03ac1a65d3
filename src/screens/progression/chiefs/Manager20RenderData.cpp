/*
 * Turns chiefs into the flat data that their cards show. CreateFrom copies what the definition
 * holds; for a chief whom the player owns, Create adds level, stars and multipliers, and
 * SetPromotion the price of the next level. A chief still to come gets only his definition, the
 * lock and his first value. The thumb and counter variants start from a full card and then change
 * what its multiplier label says.
 */
#include "screens/progression/chiefs/Manager20RenderData.h"

#include "core/GameVariant.h"
#include "core/IdleNotation.h"
#include "core/TextFormat.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"

namespace {
// In the order of ManagerStat; plans show the same signs.
constexpr const char* kStatImages[] = {"",           "OreValue", "BarValue",  "ItemValue",   "SmeltSpeed",
                                       "CraftSpeed", "MineRate", "MineCargo", "MineUpgrade", "MineUnlock",
                                       "ValorGen",   "OreValue"};    // only events' ores have their own

// What card and definition have in common.
std::shared_ptr<Manager20RenderData> CreateFrom(const ManagerDefinition& definition) {
    auto data = std::make_shared<Manager20RenderData>();
    data->imageKey = definition.iconKey;
    data->index = definition.id;
    data->equppable = definition.managerType == ManagerType::Master;
    data->type = definition.managerType;
    data->rarity = definition.managerRarity;
    data->nameKey = definition.nameKey;
    data->nicknameKey = definition.nicknameKey;
    data->managerStat = definition.stat;
    // The stat's number is the index into kStatImages, so a new stat needs an entry at the same
    // place. An empty entry leaves statImage empty.
    if (const std::string image = kStatImages[static_cast<size_t>(definition.stat)]; !image.empty())
        data->statImage = "tex.SkillTreeSVGtoPNG." + image;
    data->statKey1 = definition.description1Key;
    data->statKey2 = definition.description2Key;
    return data;
}
}    // namespace

std::string Manager20RenderData::Factory::GetMultiplierAsString(std::string_view sign, float multiplier) {
    // The larger the number, the fewer decimals: two up to 10, one above 10, none above 99, and
    // idle notation above 999. A leading zero is dropped to save room, so 0.5 with the sign "+"
    // becomes "+.5".
    if (multiplier > 999) return std::string(sign) + FloatExtensions::ToIdleString(multiplier);
    std::string number = FormatNumber(multiplier, multiplier > 99 ? "0." : multiplier > 10 ? "0.#" : "0.##");
    if (number.starts_with('0')) number.erase(0, 1);    // ".25"
    return std::string(sign) + number;
}

Manager20RenderData::Factory::Data Manager20RenderData::Factory::Create(const Manager20& manager) const {
    return Create(manager, m_manager20DC->GetInventory());
}

Manager20RenderData::Factory::Data Manager20RenderData::Factory::Create(const Manager20& manager,
                                                                        const ManagerInventory& owner) const {
    const Data data = CreateFrom(manager.Definition());
    // Whoever is owned appears in colour; the Create for a mere definition leaves this false, and
    // so the card grey.
    data->useAltMaterial = true;
    data->equpped = m_manager20DC->IsEquipped(manager.Id());
    // Levels and stars count from 0 in the domain and from 1 on the card, so each of them gets 1
    // added here.
    data->level = manager.Level() + 1;
    data->levelCap = manager.LevelCap() + 1;
    data->maxLevel = manager.MaxLevel() + 1;
    data->isMaxLevel = manager.IsMaxLevel();
    data->stars = manager.Stars() + 1;
    data->maxStars = manager.MaxStars() + 1;
    // Asks the raw number, before the 1 is added: no star to gain means that cards are never
    // needed.
    data->noDuplicatesRequiredEver = manager.MaxStars() == 0;

    const float now = m_manager20DC->GetMultiplier(manager),
                next = m_manager20DC->GetNextLevelMultiplier(manager);
    data->statValue = FloatExtensions::ToPercentageDelta(now);
    data->statValueNext = FloatExtensions::ToPercentageDelta(next);
    data->statDelta = "+" + FloatExtensions::ToPercentage(next - now);
    data->statMultiplier = GetMultiplierAsString("x", now);
    data->statMultiplierNext = GetMultiplierAsString("x", next);
    data->statMultiplierDelta = GetMultiplierAsString("+", next - now);
    // At the top level there is no price to ask for. The promotion fields then keep their
    // defaults: costs of 0 and no levelUpgradeAvailable.
    if (!data->isMaxLevel) SetPromotion(*data, manager, owner);
    return data;
}

void Manager20RenderData::Factory::SetPromotion(Manager20RenderData& data, const Manager20& manager,
                                                const ManagerInventory& owner) const {
    const ManagerDefinition::ManagerPromotePrice price = m_manager20DC->GetUpgradePrice(manager);
    const int cards = price.duplicatesCount;
    data.duplicatesCount = owner.GetDuplicateCount(manager.Id());
    data.nextLevelCardsCost = cards;
    data.nextLevelValorCost = price.price;
    // Not capped: 6 cards where 4 are needed give 1.5. A level without a card cost gives 0 instead
    // of a division by zero.
    data.duplicatesRate =
        cards > 0 ? static_cast<float>(data.duplicatesCount) / static_cast<float>(cards) : 0;
    data.starsUpgradeAvailable = cards > 0 && data.duplicatesCount >= cards;
    // The wallet is asked at each call, so the answer follows the valor while the card is on
    // screen; the price is the one from now. The function holds a bare pointer, so the inventory
    // has to outlive the card.
    if (price.price > 0)
        data.levelUpgradeAvailable = [inventory = m_inventoryDC.get(), valor = price.price] {
            return inventory->Has(CurrencyType::ValorToken, valor);
        };
}

Manager20RenderData::Factory::Data Manager20RenderData::Factory::Create(
    const ManagerDefinition& definition) const {
    const Data data = CreateFrom(definition);
    const int chapter = m_campaignDC->CurrentCampaign().CurrentAreaIndex();
    // Stays 0 here once the chapter is reached. The value is an index: the tile adds 1 when it
    // writes the chapter.
    if (chapter < definition.unlocksAtChapter) data->lockedByChapter = definition.unlocksAtChapter;
    // There the first two chapters don't count.
    if (m_variant->hasTribeMenu) data->lockedByChapter -= 2;
    // Nobody owns him yet, so the first of his values stands for him; the list must not be empty.
    data->statValue = FloatExtensions::ToPercentageDelta(definition.managerMultiplierValue.values.front());
    return data;
}

Manager20RenderData::Factory::Data Manager20RenderData::Factory::CreateToCome(ManagerStat stat,
                                                                              int mineId) const {
    const ManagerDefinition* stranger = m_manager20DC->GetManagerToCome(stat, mineId);
    return stranger ? Create(*stranger) : nullptr;
}

Manager20RenderData::Factory::Data Manager20RenderData::Factory::CreateThumb(const Manager20& manager,
                                                                             bool isActive) const {
    const Data data = Create(manager);
    // A chief who isn't active turns grey, and his empty multiplier makes the tile hide the plate
    // too.
    if (!isActive) {
        data->statMultiplier.clear();
        data->useAltMaterial = false;
    }
    return data;
}

Manager20RenderData::Factory::Data Manager20RenderData::Factory::CreateWithCounter(
    const Manager20& manager, int count, const ManagerInventory& owner) const {
    const Data data = Create(manager, owner);
    // The count takes the place of the multiplier, because the tile writes both into the same
    // label. All else stays as Create made it.
    data->statMultiplier = "x" + std::to_string(count);
    return data;
}
