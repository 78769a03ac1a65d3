#pragma once

#include "presentation/PopupView.h"
#include "presentation/widgets/ScrollListProvider.h"
#include "screens/progression/chiefs/Manager20TileView.h"

struct ChapterInfoRenderData;

// Before the first look at a new chapter: what can be made there, and who may come along.
class ChapterInfoView : public PopupView {
public:
    void SetData(const ChapterInfoRenderData& data);

protected:
    void OnRelease() override;

private:
    UILocalizedText* m_chapterLabel = nullptr;
    UILocalizedText* m_titleLabel = nullptr;
    UILocalizedText* m_descriptionLabel = nullptr;
    Object* m_itemsContainer = nullptr;
    BaseTileView* m_itemTemplate = nullptr;
    Object* m_managersContainer = nullptr;
    Manager20TileView* m_managerTemplate = nullptr;

    ScrollListProvider<BaseTileView> m_items;
    ScrollListProvider<Manager20TileView> m_managers;

    HAS_FIELDS(ChapterInfoView);
};
