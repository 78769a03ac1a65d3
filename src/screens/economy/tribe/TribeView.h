#pragma once

#include "presentation/HudView.h"
#include "screens/economy/tribe/TribeViewRenderData.h"

class ToastController;

// The tribe's board: a button for everything that it keeps. What opens later stands there locked and says
// when.
class TribeView : public HudView {
public:
    int DefaultDepth() const override { return 150; }    // over panels, below the main menu's emblem
    void SetData(TribeViewRenderData data);

    Event<TribeWay> onWayClicked;

protected:
    void WireWidgets() override;

private:
    Injected<ToastController> m_toastController;

    BaseButton* m_scrimButton = nullptr;
    BaseButton* m_ordersButton = nullptr;
    BaseButton* m_chiefsButton = nullptr;
    BaseButton* m_perksButton = nullptr;
    BaseButton* m_beaconButton = nullptr;
    BaseButton* m_shopButton = nullptr;
    BaseButton* m_runesButton = nullptr;
    BaseButton* m_lockedRunesButton = nullptr;
    BaseButton* m_relicButton = nullptr;
    BaseButton* m_lockedRelicButton = nullptr;
    BaseButton* m_skillTreeButton = nullptr;
    BaseButton* m_lockedSkillTreeButton = nullptr;
    BaseButton* m_seasonPassButton = nullptr;
    BaseButton* m_lockedSeasonPassButton = nullptr;

    HAS_FIELDS(TribeView);
};
