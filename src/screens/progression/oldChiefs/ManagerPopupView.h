#pragma once

#include "presentation/PopupView.h"
#include "screens/progression/oldChiefs/ManagerRenderData.h"

class ManagerTileView;

// What the popups of the older chiefs have in common: one of them on his card.
class ManagerPopupView : public PopupView {
public:
    using Manager = ManagerRenderData::Factory::Data;
    void SetManager(const Manager& manager);

protected:
    void OnRelease() override;

private:
    ManagerTileView* m_managerTile = nullptr;

    HAS_FIELDS(ManagerPopupView);
};

// A chief who has just come.
class ManagerInfoView : public ManagerPopupView {
private:
    HAS_FIELDS(ManagerInfoView);
};
