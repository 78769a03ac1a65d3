#pragma once

#include "core/StatModifier.h"
#include "data/definitions/ConfigStatModType.h"
#include "engine/base/Enum.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"

#include <span>
#include <string_view>
#include <vector>

class Random;
class StatModifierDomainController;

ENUM(PerkRarity, Common, Rare, Epic, Legendary, Mythic, Divine)

struct PerkDefinition {
    int id;
    PerkRarity rarity;
    float multiplier;    // of one level; discounts divide by it
    ConfigStatModType modType;
    int unlockCount;    // perks of its rarity that have to be drawn before it can come
};

// A small bonus that grows with every time it is drawn.
class Perk {
public:
    explicit Perk(const PerkDefinition& definition) : m_definition(&definition) {}

    const PerkDefinition& Definition() const { return *m_definition; }
    int Level() const { return m_level; }    // 0: never drawn
    float Multiplier() const { return 1 + (m_definition->multiplier - 1) * static_cast<float>(m_level); }
    void AddLevel() { ++m_level; }
    void SetLevel(int level) { m_level = level; }

private:
    const PerkDefinition* m_definition;
    int m_level = 0;
};

// Perks, drawn by chance for a PerkToken each. They outlive camps and act in every campaign.
class PerkDomainController {
public:
    void Initialize();
    void Reset();    // as if none had ever been drawn

    const std::vector<Perk>& Perks() const { return m_perks; }
    int CountTotalPerks() const;    // all levels
    const Perk& AddRandomPerk();    // the caller has taken the token
    static bool IsDiscount(ConfigStatModType type);
    StatModifiers GetStatMods(std::span<const Perk> perks) const;    // one for each kind of bonus

    Json GetJSON() const;
    void PopulateJSON(const Json& saved);

private:
    void ReApplyStatMods();
    int CountPerks(PerkRarity rarity) const;

    Injected<StatModifierDomainController> m_statModDC;
    Injected<Random> m_random;
    std::vector<Perk> m_perks;
    StatModifiers m_statMods;    // registered now
};
