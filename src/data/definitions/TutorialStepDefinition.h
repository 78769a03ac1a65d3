#pragma once

#include "data/Reward.h"
#include "engine/base/Enum.h"
#include "engine/base/Services.h"

#include <memory>
#include <string>
#include <vector>

class DataRow;
struct GameVariant;

ENUM(TutorialStepType, INVALID, HAVE_CURRENCY, HAVE_ITEM, BUILD_MINE, UNLOCK_SKILL, SELL_ITEM, UPGRADE_MINE,
     UPGRADE_MINE_MINING, UPGRADE_MINE_CAPACITY, UPGRADE_MINE_SPEED, CURRENCY_RECEIVED, RESOURCES_UPDATED,
     START_PRODUCTION, UNLOCK_CHAPTER, HAVE_CAMP_VALUE, UNLOCK_ROOM, CRAFT_ITEM, COMPLETE_ORDER, DIALOG)

// Ready-made conditions under which a step counts as done.
ENUM(TutorialStepDefinitionType, MINE2BUILT, MINE3BUILT, MINE6BUILT, FOUNDRYBUILT, CHAPTER2UNLOCKED,
     CHAPTER3UNLOCKED, COMPLETED5AREAORDERS)

// One step of the tutorial.
struct TutorialStepDefinition {
    std::shared_ptr<const TutorialStepDefinition> subTask;    // only shown with the step; may be none
    std::vector<TutorialStepDefinition> tertiaryTasks;        // one of them done, and the step is
    std::string taskId;
    TutorialStepType type = TutorialStepType::INVALID;
    std::string descriptionKey;
    std::string objectId;    // what the kind watches
    int value = 0;           // its target
    RewardPtr reward;        // may be none

    class Factory;
};

class TutorialStepDefinition::Factory {
public:
    TutorialStepDefinition Create(const DataRow& row) const;
    TutorialStepDefinition Create(TutorialStepDefinitionType type) const;
    static TutorialStepDefinition debug_create_dialog_taks(std::string text);

private:
    Injected<GameVariant> m_variant;
};
