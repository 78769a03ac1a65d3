/*
 * Connects the permanent tree and its view to the shared skill tree code. Initialize opens the
 * screen, ShowData passes the view on to ShowTree, and the overrides supply the tree and the token
 * count.
 */
#pragma once

#include "presentation/ViewOwner.h"
#include "progression/trees/PermanentTreeDomainController.h"
#include "screens/progression/skillTree/PermanentTreePanelView.h"
#include "screens/progression/skillTree/SkillTreeController.h"

// The screen of the traditions, which are paid in skill tokens.
class PermanentTreeController : public ScreenOwner<PermanentTreePanelView, SkillTreeController> {
public:
    void Initialize() override { Open(); }

protected:
    // Hands out a reference to the injected controller, which the caller doesn't own.
    TreeDomainController& Tree() const override { return *m_permanentTreeDC; }
    void UpdateAdditionalViewData() override;

private:
    void ShowData(PermanentTreePanelView& view) override { ShowTree(view); }

    Injected<InventoryDomainController> m_inventoryDC;
    Injected<PermanentTreeDomainController> m_permanentTreeDC;

    HAS_FIELDS(PermanentTreeController);
};
