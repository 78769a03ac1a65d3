#pragma once

#include "core/HexCoord.h"
#include "presentation/widgets/BaseTileView.h"

class UILocalizedText;
struct SkillRenderData;

// One cell on the board, with the link to the one before it.
class SkillTileView : public Tile<SkillRenderData, SelectableTileView> {
public:
    HexCoord Index() const;
    int ParentsCount() const;

protected:
    void Show(const SkillRenderData& data) override;
    void Update() override;    // what can be paid changes while the board is shown

private:
    void ShowState(const SkillRenderData& data);

    Vec2 m_anchoredPositionOffset{0};
    // Each is a face and what lies over the picture.
    std::vector<Object*> m_availability;    // nothing is planned here yet
    std::vector<Object*> m_hasResources;    // can be had now
    std::vector<Object*> m_unlocked;
    std::vector<Object*> m_notAvailable;
    Object* m_unlockAreaPlate = nullptr;    // the chapter after which it opens
    UILocalizedText* m_unlockAreaLabel = nullptr;
    Object* m_levelPlate = nullptr;
    UILocalizedText* m_levelLabel = nullptr;
    Object* m_plan = nullptr;             // all that a cell shows that has something to offer
    std::vector<Object*> m_knot;          // one that only joins others, and its light
    std::vector<Object*> m_parentLink;    // the way to the parent, and its light once that is unlocked

    HAS_FIELDS(SkillTileView);
};
