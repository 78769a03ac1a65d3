#pragma once

#include "core/CampaignType.h"
#include "core/HexCoord.h"
#include "data/definitions/SkillNode.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <string_view>
#include <vector>

class CampaignDomainController;
class DataRow;
class GameConstants;
class GameDataDomainController;
class InventoryDomainController;
class Json;
class MapModifierController;
class StatModifierDomainController;
class TelemetryDispatch;

ENUM(SkillState, Disabled, AreaRestricted, DependencyLocked, ReadyToUnlock, Upgradeable, Unlocked)

// A tree of skills: what is unlocked, what can be bought, and buying it.
class TreeDomainController {
public:
    virtual ~TreeDomainController() = default;
    void Initialize();
    void Reset();    // all skills of the current campaign are to be bought again, from their first level

    const std::vector<SkillNode*>& Skills() const { return m_skills; }
    SkillNode* GetSkill(HexCoord position) const;    // none if there is no such cell
    bool IsSkillUnlocked(HexCoord position) const;
    SkillState GetState(const SkillNode& node) const;    // a connector's is that of the skill above it
    std::vector<SkillNode*> GetChildren(const SkillNode& node) const;    // with those behind connectors
    bool SkillUnlockAvailable() const;                                   // one can be bought right now
    bool IsComplete() const;    // all skills are at their top: there is nothing left to buy
    bool IsMineModified(int mineId) const;

    // Buys the skill or its next level. False if it isn't its turn or the price isn't there: nothing has
    // changed, except that a mine picked for it is free again.
    bool PurchaseSkill(Skill& skill);
    void UnlockSkill(Skill& skill);    // free and silent

    virtual std::string_view TreeType() const = 0;
    virtual bool PlayerHasRequiredPrice(const SkillNode& node) const = 0;

    // Saved: the unlocked cells; the mines that skills have changed; levels above the first.
    Json GetSkillsJSON() const;
    Json GetSkillsDataJSON() const;
    Json GetSkillLevelsJSON() const;
    // From a saved campaign, with the keys under which it holds them.
    void PopulateJSON(const DataRow& saved, std::string_view skills, std::string_view data = {},
                      std::string_view levels = {});

    Event<> onAnySkillUnlocked;
    Event<HexCoord> onSkillUnlocked;

protected:
    virtual bool RemoveRequredPrice(const SkillNode& node) = 0;    // false, and nothing is paid, if short
    virtual std::vector<SkillNode*> GetSkills(CampaignType campaign) const = 0;

    Injected<InventoryDomainController> m_inventoryDC;
    Injected<StatModifierDomainController> m_statModifierDC;
    Injected<GameDataDomainController> m_gameDataDC;
    std::vector<SkillNode*> m_skills;    // of the game's tables

private:
    bool IsParentUnlocked(const SkillNode& node) const;
    static void RestoreTarget(Skill& skill, const Json& data);

    Injected<MapModifierController> m_skillExecutionController;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<GameConstants> m_gameConstants;
    Injected<TelemetryDispatch> m_telemetry;

    std::vector<HexCoord> m_unlockedSkillIds;    // in the order of unlocking
};
