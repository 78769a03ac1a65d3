/*
 * Fills the chapter popup with three labels and two lists of tiles, then lets all the tiles arrive
 * in one animation. Each list is shut down before it is built again, so SetData can run more than
 * once on a view. Release shuts both lists down before the base class does its part.
 */
#include "screens/progression/chapters/ChapterInfoView.h"

#include "presentation/animation/Motion.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/progression/chapters/ChapterInfoRenderData.h"

FIELDS(ChapterInfoView, PopupView, required(m_chapterLabel), required(m_titleLabel),
       required(m_descriptionLabel), required(m_itemsContainer), required(m_itemTemplate),
       required(m_managersContainer), required(m_managerTemplate))

void ChapterInfoView::SetData(const ChapterInfoRenderData& data) {
    m_chapterLabel->SetKey("#CHAPTER_INDEX", {data.chapterIndex});
    m_titleLabel->SetText(data.chapterTitle);
    m_descriptionLabel->SetText(data.description);
    // Generic, because the two lists hold different tile types. An empty list hides its whole
    // container.
    const auto show = [this](Object& container, auto& list, auto* tileTemplate, const auto& tiles) {
        container.SetActive(!tiles.empty());
        list.Shutdown();
        list.Initialize(tileTemplate, static_cast<int>(tiles.size()),
                        [&](auto& tile, int index) { tile.InitWidgets(tiles[index], m_resourceLoader); });
    };
    show(*m_itemsContainer, m_items, m_itemTemplate, data.itemsRenderData);
    show(*m_managersContainer, m_managers, m_managerTemplate, data.managersRenderData);
    // Goods go in before chiefs, in one sequence for the animation.
    std::vector<Object*> news;
    for (const auto& item : m_items.Items()) news.push_back(&item->GetObject());
    for (const auto& chief : m_managers.Items()) news.push_back(&chief->GetObject());
    motion::Arrive(news);
}

void ChapterInfoView::OnRelease() {
    m_items.Shutdown();
    m_managers.Shutdown();
    PopupView::OnRelease();
}
