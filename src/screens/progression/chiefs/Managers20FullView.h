/*
 * Declares the view of all chiefs, which takes finished render data and gives back clicks and the
 * scroll position. It keeps unlocked and locked chiefs in separate tile lists, each with its own
 * layout and template.
 */
#pragma once

#include "presentation/HudView.h"
#include "presentation/widgets/ScrollListProvider.h"
#include "screens/progression/chiefs/Manager20TileView.h"
#include "screens/progression/chiefs/Managers20ViewRenderData.h"

// The chiefs on their wall, which slides up over the fire round which some of them sit.
class Managers20FullView : public HudView {
public:
    void LoadRequiredAssets(Done onLoaded) override;

    void Initialize(const Managers20ViewRenderData& data, float scrollPosition);    // 1: the top
    void SetRecruitNotification(bool isShown);                                      // a free chest waits
    // The same measure that Initialize takes, so a value read on leaving can be passed in on
    // return.
    float GetScrollPosition() const { return m_scrollRect->ScrolledShare().y; }

    Event<> recruitClicked;
    Event<int> infoClicked;    // the chief's id

protected:
    void WireWidgets() override;
    void OnRelease() override;

private:
    using Tiles = ScrollListProvider<Manager20TileView>;
    // Replaces whatever the list held and shows the layout only if there are chiefs.
    void Fill(Tiles& tiles, Manager20TileView& tileTemplate, Object& layout,
              const Managers20ViewRenderData::Chiefs& chiefs);
    // Works on the unlocked tiles, so they must have been filled before.
    void LetCardsCome();

    BaseButton* m_recruitButton = nullptr;
    ScrollView* m_scrollRect = nullptr;
    Object* m_unlockedLayout = nullptr;
    Manager20TileView* m_unlockedTemplate = nullptr;
    Object* m_lockedLayout = nullptr;
    Manager20TileView* m_lockedTemplate = nullptr;

    Tiles m_unlockedTiles, m_lockedTiles;
    Injected<CampaignDomainController> m_campaignDC;

    HAS_FIELDS(Managers20FullView);
};
