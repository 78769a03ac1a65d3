#pragma once

#include "presentation/widgets/BaseTileView.h"

class Shape;
class StarsWidget;
class UILocalizedText;
struct ManagerRenderData;

// The mine in which a chief of the older kind works, or that he has none.
class ManagerMineWidget : public Component {
public:
    void SetMine(int mineId);
    void SetNotAssigned();

private:
    Shape* m_background = nullptr;
    Color m_assignedBgColor, m_notAssignedBgColor;
    UILocalizedText* m_mineLabel = nullptr;
    Object* m_notAssignedLabel = nullptr;

    HAS_FIELDS(ManagerMineWidget);
};

// The card of a chief of the older kind.
class ManagerTileView : public Tile<ManagerRenderData, SelectableTileView> {
protected:
    void Show(const ManagerRenderData& data) override;

private:
    UILocalizedText* m_nameLabel = nullptr;
    StarsWidget* m_starsWidget = nullptr;
    ManagerMineWidget* m_mineWidget = nullptr;
    UILocalizedText* m_primaryNameLabel = nullptr;
    UILocalizedText* m_primaryValueLabel = nullptr;
    UILocalizedText* m_secondaryNameLabel = nullptr;    // faded: not everybody has a second one
    UILocalizedText* m_secondaryValueLabel = nullptr;

    HAS_FIELDS(ManagerTileView);
};
