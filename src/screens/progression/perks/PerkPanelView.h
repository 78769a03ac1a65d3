#pragma once

#include "presentation/HudView.h"
#include "presentation/widgets/ScrollListProvider.h"
#include "screens/progression/perks/PerkTileView.h"

struct PerkRenderData;
struct PerkViewRenderData;

// All perks by their rarity, and the button that opens a crystal.
class PerkPanelView : public HudView {
public:
    int DefaultDepth() const override { return 100; }
    void SetViewData(const PerkViewRenderData& data);
    void ShowDrawn(int index);    // of the perk that has just come out of a crystal

    Event<> onOpenButtonClicked;

protected:
    void WireWidgets() override;
    void OnRelease() override;

private:
    UILocalizedText* m_subtitle = nullptr;
    UILocalizedText* m_perkTokenCountLabel = nullptr;
    BaseButton* m_openButton = nullptr;
    ScrollView* m_scrollRect = nullptr;
    PerkTileView* m_listItemTemplate = nullptr;
    Object* m_commonTitle = nullptr;
    Object* m_rareTitle = nullptr;
    Object* m_epicTitle = nullptr;
    Object* m_legendaryTitle = nullptr;
    Object* m_mythicTitle = nullptr;
    Object* m_divineTitle = nullptr;
    ScrollListProvider<PerkTileView> m_perkScrollList;
    std::vector<std::shared_ptr<PerkRenderData>> m_perks;

    HAS_FIELDS(PerkPanelView);
};
