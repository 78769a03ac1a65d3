#pragma once

#include "core/ItemType.h"
#include "core/MapObjectID.h"
#include "core/StatModifier.h"
#include "data/definitions/ConfigStatModType.h"
#include "data/definitions/MapFeature.h"

#include <memory>
#include <string>
#include <vector>

class DataRow;

// What one level of a skill does to the camp.
class MapModifier {
public:
    virtual ~MapModifier() = default;
    virtual std::string NodeType() const = 0;    // for analytics
};

// Opens a feature.
class UnlockFeatureMapMod : public MapModifier {
public:
    explicit UnlockFeatureMapMod(MapFeature mapFeature) : feature(mapFeature) {}
    std::string NodeType() const override { return "Feature." + EnumName(feature); }
    const MapFeature feature;
};

// Gives a bonus.
class StatModifierMapMod : public MapModifier {
public:
    StatModifierMapMod(StatModifierPtr modifier, ConfigStatModType type)
        : statModifier(std::move(modifier)), configType(type) {}
    std::string NodeType() const override { return "StatMod." + EnumName(configType); }
    const StatModifierPtr statModifier;    // none if the data named no bonus
    const ConfigStatModType configType;
};

// Lifts the fog over a set of mines.
class FogOfWarMapMod : public MapModifier {
public:
    explicit FogOfWarMapMod(int mineSetId) : level(mineSetId) {}
    std::string NodeType() const override { return "FogOfWar"; }
    const int level;
};

// Builds something on the map.
class BuildMapObjectMapMod : public MapModifier {
public:
    explicit BuildMapObjectMapMod(MapObjectID id) : mapObjectId(id) {}
    std::string NodeType() const override { return "Build"; }
    const MapObjectID mapObjectId;
};

// Changes one mine, which the player picks before the skill is bought.
class MineModifierMapMod : public MapModifier {
public:
    NESTED_ENUM(Type, BoostMine, ReplaceItem, RemoveItem)

    struct Target {
        int mineId = 0;                            // 0: none picked
        ItemType context = ItemType::Undefined;    // the ore to change; none for a boost
        bool operator==(const Target&) const = default;
    };

    MineModifierMapMod(Type type, int steps, float factor)
        : effectType(type), intData(steps), floatData(factor) {}
    std::string NodeType() const override { return "MineMod"; }

    bool IsReady() const {
        return target.mineId > 0 && (effectType == Type::BoostMine || target.context != ItemType::Undefined);
    }
    void SetTarget(int mineId, ItemType context) { target = {mineId, context}; }
    void ForgetPick() { target = appliedTarget; }    // of a player who couldn't pay

    const Type effectType;
    const int intData;               // ReplaceItem: how many places further along the chapter's ores
    const float floatData;           // BoostMine: the factor of its mining rate
    Target target;                   // as picked
    Target appliedTarget;            // the mine that is changed now
    StatModifierPtr statModifier;    // while a boost acts
};

class MapModifierFactory {
public:
    // One modifier for each level of the skill that the row describes. A row that names none is a fault.
    static std::vector<std::shared_ptr<MapModifier>> Create(const DataRow& row);
};
