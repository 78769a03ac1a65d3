/*
 * Declares the relic screen in three layers: the activity hosts the controller, the controller
 * owns the panel, and the panel shows the lists. Data goes down through SetViewData, and taps come
 * back up as events.
 */
#pragma once

#include "presentation/HudView.h"
#include "presentation/ScreenActivity.h"
#include "presentation/ViewOwner.h"
#include "presentation/widgets/ScrollListProvider.h"
#include "screens/progression/relics/RelicRenderData.h"
#include "screens/progression/relics/RelicTileView.h"

// All relics by their rarity, below the altar.
class RelicPanelView : public HudView {
public:
    // Calls onLoaded when the request for the scene has ended.
    void LoadRequiredAssets(Done onLoaded) override;
    // Replaces whatever the three lists showed before.
    void SetViewData(const RelicRenderData::List& common, const RelicRenderData::List& rare,
                     const RelicRenderData::List& epic);

    Event<> onInfoButtonClicked;
    // The reference is to the render data behind the tapped tile.
    Event<RelicRenderData&> onRelicClicked;

protected:
    void WireWidgets() override;
    void OnRelease() override;

private:
    using RelicList = ScrollListProvider<RelicTileView>;
    // Does the work for one rarity; SetViewData calls it once for each group.
    void Fill(RelicList& list, Object& group, const RelicRenderData::List& relics);

    BaseButton* m_infoButton = nullptr;
    // Shared by the three lists as the pattern of their tiles.
    RelicTileView* m_listItemTemplate = nullptr;
    Object* m_commonGroup = nullptr;
    Object* m_rareGroup = nullptr;
    Object* m_epicGroup = nullptr;
    // OnRelease shuts these down before the base class does its part.
    RelicList m_commonRelicScrollList, m_rareRelicScrollList, m_epicRelicScrollList;

    HAS_FIELDS(RelicPanelView);
};

// The screen of the relics.
class RelicController : public ScreenOwner<RelicPanelView> {
public:
    void Initialize() override { Open(); }

private:
    void ShowData(RelicPanelView& view) override;

    Injected<AudioSystem> m_audioSystem;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<RelicRenderData::Factory> m_relicRenderDataFactory;

    HAS_FIELDS(RelicController);
};

// The shelf of relics, as a screen.
class RelicActivity : public ScreenActivity<RelicController> {
    HAS_FIELDS(RelicActivity);
};
