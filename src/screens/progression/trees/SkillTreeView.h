#pragma once

#include "core/HexCoord.h"
#include "presentation/HudView.h"
#include "presentation/IResetable.h"
#include "presentation/widgets/DoubleTap.h"
#include "presentation/widgets/ScrollListProvider.h"
#include "screens/progression/trees/SkillTileView.h"

#include <optional>

class Rectangle;
class SessionPrefs;
class SkillDetailsComponent;
struct SkillRenderData;

// A tree of skills on a board that moves under the finger, and a sheet that shows the chosen one. Remembers
// that one and how far down the player was, until the camp is sold or left for another. While it remembers
// nothing, it opens at the next skill.
class SkillTreeView : public HudView, public IResetable {
public:
    using Records = std::vector<std::shared_ptr<SkillRenderData>>;

    int DefaultDepth() const override { return 100; }
    void Initialize(const Records& skills);
    void UpdateSkill(const Records& skills);    // after a purchase: those that it has changed, it first
    void SetSkills(const Records& skills);      // in place of what is shown of them

    void SelectSkill(const std::shared_ptr<SkillRenderData>& skill);    // the selected one: none is any more
    void DeselectSkill();
    void Reset() override { DeselectSkill(); }

    // Cells have names too: "SKILL_ID:3,-2", "SKILL_ID:3,-2.m_button".
    Object* GetChildObjectByName(std::string_view name) override;

    Event<> closeButtonClicked;
    Event<HexCoord> unlockButtonClicked, unlockInactiveButtonClicked;

protected:
    void WireWidgets() override;
    void OnBackClick() override;
    void OnRelease() override;

    virtual std::string ViewHandle() const = 0;    // before the keys of what it remembers
    virtual AudioEvent ViewOpenEvent() const = 0;

private:
    void FillTile(SkillTileView& tile, const std::shared_ptr<SkillRenderData>& skill);
    void FitContent(const Records& skills);
    const SkillTileView* FindNext(const Records& skills) const;
    SkillTileView* FindTile(HexCoord index) const;
    SkillTileView* GetSkillTileViewByIndex(HexCoord index) const;    // none is an error
    void ShowDetails(const std::shared_ptr<SkillRenderData>& skill);
    std::optional<HexCoord> LoadSelectedSkillIndex() const;
    void SaveSelectedSkillIndex(std::optional<HexCoord> index);
    void TellUnlock(AudioEvent sound, Event<HexCoord>& event);

    Injected<SessionPrefs> m_sessionPrefs;
    BaseButton* m_bgButton = nullptr;
    BaseButton* m_closeButton = nullptr;
    SkillDetailsComponent* m_skillDetails = nullptr;
    ScrollView* m_treeScrollRect = nullptr;
    Vec2 m_scrollDefaultPosition{0.5f, 1};    // shares, the upper end is 1
    Rectangle* m_content = nullptr;           // as large as the tree
    Rectangle* m_grid = nullptr;              // stands where cell 0,0 is
    SkillTileView* m_skillTreeNode = nullptr;

    ScrollListProvider<SkillTileView> m_skillScrollList;
    std::optional<HexCoord> m_selectedSkillIndex;
    DoubleTap m_doubleTap;

    HAS_FIELDS(SkillTreeView);
};
