/*
 * Declares the panel that shows relics in three groups by rarity. Its owner passes in the lists
 * and listens to the two events; the panel itself opens nothing.
 */
#pragma once

#include "presentation/HudView.h"
#include "presentation/widgets/ScrollListProvider.h"
#include "screens/progression/relics/RelicRenderData.h"
#include "screens/progression/relics/RelicTileView.h"

// All relics by their rarity, below the altar.
class RelicPanelView : public HudView {
public:
    void LoadRequiredAssets(Done onLoaded) override;
    void SetViewData(const RelicRenderData::List& common, const RelicRenderData::List& rare,
                     const RelicRenderData::List& epic);

    Event<> onInfoButtonClicked;
    // Carries the render data of the tapped relic, from which a listener can take the id.
    Event<RelicRenderData&> onRelicClicked;

protected:
    void WireWidgets() override;
    void OnRelease() override;

private:
    using RelicList = ScrollListProvider<RelicTileView>;
    // Rebuilds one list under its group, so it can be called again with new relics.
    void Fill(RelicList& list, Object& group, const RelicRenderData::List& relics);

    BaseButton* m_infoButton = nullptr;
    RelicTileView* m_listItemTemplate = nullptr;
    Object* m_commonGroup = nullptr;
    Object* m_rareGroup = nullptr;
    Object* m_epicGroup = nullptr;
    RelicList m_commonRelicScrollList, m_rareRelicScrollList, m_epicRelicScrollList;

    HAS_FIELDS(RelicPanelView);
};
