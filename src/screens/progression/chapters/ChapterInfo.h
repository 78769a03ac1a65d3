#pragma once

#include "engine/base/Services.h"
#include "presentation/PopupView.h"
#include "presentation/ViewOwner.h"
#include "presentation/widgets/ScrollListProvider.h"
#include "screens/progression/chiefs/Manager20RenderData.h"
#include "screens/progression/chiefs/Manager20TileView.h"

#include <memory>
#include <string>
#include <vector>

class CampaignTables;
class ItemProductionDomainController;

// What a chapter brings. The first one brings nothing new.
struct ChapterInfoRenderData {
    int chapterIndex = 0;    // from 1
    std::string chapterTitle, description;
    bool isBonusOver = false;                            // that of beginners, in the chapter before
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
    Injected<CampaignTables> m_tables;
    Injected<ItemProductionDomainController> m_itemProductionDC;
    Injected<Manager20RenderData::Factory> m_managerRenderDataFactory;
};

// Before the first look at a new chapter: what can be made there, and who may come along.
class ChapterInfoView : public PopupView {
public:
    void SetData(const ChapterInfoRenderData& data);

protected:
    void OnSwitchOn() override;
    void OnRelease() override;

private:
    UILocalizedText* m_chapterLabel = nullptr;
    UILocalizedText* m_titleLabel = nullptr;
    UILocalizedText* m_descriptionLabel = nullptr;
    Object* m_bonusOverLabel = nullptr;
    Object* m_itemsContainer = nullptr;
    BaseTileView* m_itemTemplate = nullptr;
    Object* m_managersContainer = nullptr;
    Manager20TileView* m_managerTemplate = nullptr;

    ScrollListProvider<BaseTileView> m_items;
    ScrollListProvider<Manager20TileView> m_managers;

    HAS_FIELDS(ChapterInfoView);
};

// Introduces the chapter that has just begun.
class ChapterInfoController : public ViewOwner<ChapterInfoView> {
public:
    void Initialize(Done onComplete);    // called once, whatever becomes of the popup
    void Shutdown() override;

private:
    void ShowData(ChapterInfoView& view) override { view.SetData(m_renderDataFactory->Create()); }
    void Hide(ChapterInfoView& view) override { view.DeactivateReleaseAndEvict(); }

    Injected<ChapterInfoRenderData::Factory> m_renderDataFactory;
    Done m_onComplete;

    HAS_FIELDS(ChapterInfoController);
};
