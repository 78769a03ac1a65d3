#pragma once

#include "presentation/EntityController.h"
#include "screens/progression/trees/SkillRenderData.h"
#include "screens/progression/trees/SkillTreeView.h"

class ProfileController;
class ToastController;
class ViewEventController;

// Runs the board of one of the two trees: a tap on "unlock" becomes a purchase, and the board shows what has
// come of it.
class SkillTreeController : public EntityController {
public:
    void Shutdown() override;

protected:
    virtual TreeDomainController& Tree() const = 0;
    // After every purchase: what the board shows besides the tree.
    virtual void UpdateAdditionalViewData() {}
    void ShowTree(SkillTreeView& view);    // fills the view and listens to it
    void HandleUnlockClicked(HexCoord skillId);
    void HandleUnlockInactiveClicked(HexCoord skillId);
    // Some skills change one mine, which the player has to pick before. True if somebody sees to it.
    virtual bool PickTarget(Skill&) { return false; }

    Injected<ToastController> m_toastController;
    Injected<ProfileController> m_profileController;

private:
    SkillTreeView::Records GetRenderData() const;
    void ContinuePurchase(Skill& skill);

    Injected<SkillRenderData::Factory> m_skillRenderDataFactory;
    Injected<ViewEventController> m_viewEventController;
    ObjRef<SkillTreeView> m_skillTreeView;

    HAS_FIELDS(SkillTreeController);
};
