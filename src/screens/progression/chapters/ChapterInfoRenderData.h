#pragma once

#include "engine/base/Services.h"
#include "screens/progression/chiefs/Manager20RenderData.h"

#include <memory>
#include <string>
#include <vector>

class GameDataDomainController;
class ItemProductionDomainController;

// What a chapter brings. The first one brings nothing new.
struct ChapterInfoRenderData {
    int chapterIndex = 0;    // from 1
    std::string chapterTitle, description;
    std::vector<TileRenderDataPtr> itemsRenderData{};    // goods that can be had from now on
    std::vector<std::shared_ptr<Manager20RenderData>> managersRenderData{};    // chiefs to be met from now on

    class Factory;
};

class ChapterInfoRenderData::Factory {
public:
    ChapterInfoRenderData Create() const;

private:
    std::vector<TileRenderDataPtr> NewItems(int areaIndex) const;
    std::vector<std::shared_ptr<Manager20RenderData>> UnlockedManagers(int areaIndex) const;

    Injected<CampaignDomainController> m_campaignDC;
    Injected<GameDataDomainController> m_gameDataDC;
    Injected<ItemProductionDomainController> m_itemProductionDC;
    Injected<Manager20RenderData::Factory> m_managerRenderDataFactory;
};
