#pragma once

#include "progression/trees/PermanentTreeDomainController.h"
#include "screens/progression/skillTree/PermanentTreePanelView.h"
#include "screens/progression/skillTree/SkillTreeController.h"

// The screen of the traditions, which are paid in skill tokens.
class PermanentTreeController : public SkillTreeController {
public:
    void Initialize() override;
    void Shutdown() override;

protected:
    TreeDomainController& Tree() const override { return *m_permanentTreeDC; }
    void UpdateAdditionalViewData() override;

private:
    void ViewReady(ViewPtr<PermanentTreePanelView> view);

    Injected<InventoryDomainController> m_inventoryDC;
    Injected<PermanentTreeDomainController> m_permanentTreeDC;
    ViewPtr<PermanentTreePanelView> m_view;

    HAS_FIELDS(PermanentTreeController);
};
