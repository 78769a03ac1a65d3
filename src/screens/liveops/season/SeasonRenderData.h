#pragma once

#include "engine/base/Services.h"
#include "screens/liveops/pass/BattlePassRenderData.h"
#include "screens/liveops/tasks/TaskRenderData.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

class GameConstants;
class InventoryDomainController;
class LootboxDomainController;
class NumberFormatUtil;
class RelicDomainController;
class SeasonDomainController;
struct CurrencyPack;

// The season that runs: its tasks, its track of rewards and its stall.
struct SeasonRenderData {
    struct Pack {
        std::string picture, count;
        int price = 0;    // season tokens
        int purchasesLeft = 0;
    };

    int seasonIndex = 0;
    std::string seasonTitle;
    std::function<std::string()> timeLeftTimerFunc;
    std::function<std::string()> nextTasksInTimerFunc;    // none once all tasks were handed out
    std::vector<std::shared_ptr<TaskRenderData>> tasksRenderData;

    BattlePassRenderData passRenderData;
    std::vector<std::string> relicImages;    // by tier; empty where none is to be won
    std::vector<Pack> shopPacks;
    BigAmount seasonPassTokens;
    BigAmount skillTreeTokens;
    bool debugEnabled = false;

    class Factory;
};

class SeasonRenderData::Factory {
public:
    SeasonRenderData Create() const;    // asked only while there is a season

private:
    std::string PictureOf(const CurrencyPack& pack) const;
    std::string CountOf(const CurrencyPack& pack) const;
    std::string RelicImage(const PassRewardTierRenderData& tier) const;

    Injected<GameConstants> m_gameConstants;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<LootboxDomainController> m_lootboxDC;
    Injected<NumberFormatUtil> m_numberFormatUtil;
    Injected<RelicDomainController> m_relicDC;
    Injected<SeasonDomainController> m_seasonDC;
};
