#pragma once

#include "presentation/ScreenActivity.h"
#include "presentation/ViewOwner.h"
#include "progression/trees/PermanentTreeDomainController.h"
#include "screens/progression/trees/SkillTreeController.h"
#include "screens/progression/trees/SkillTreeView.h"

// The traditions of the tribe, on a screen of their own before the altar.
class PermanentTreePanelView : public SkillTreeView {
public:
    int DefaultDepth() const override { return 0; }
    void LoadRequiredAssets(Done onLoaded) override;
    void SetSkillTokensLabel(const BigAmount& count);

protected:
    std::string ViewHandle() const override { return "PermanentTree"; }
    AudioEvent ViewOpenEvent() const override { return AudioEvent::UI_PERMANENTSKILLTREE_OPENED; }

private:
    UILocalizedText* m_perkTokenCountLabel = nullptr;

    HAS_FIELDS(PermanentTreePanelView);
};

// The screen of the traditions, which are paid in skill tokens.
class PermanentTreeController : public ScreenOwner<PermanentTreePanelView, SkillTreeController> {
public:
    void Initialize() override { Open(); }

protected:
    TreeDomainController& Tree() const override { return *m_permanentTreeDC; }
    void UpdateAdditionalViewData() override;

private:
    void ShowData(PermanentTreePanelView& view) override { ShowTree(view); }

    Injected<InventoryDomainController> m_inventoryDC;
    Injected<PermanentTreeDomainController> m_permanentTreeDC;

    HAS_FIELDS(PermanentTreeController);
};

// The traditions of the tribe, as a screen.
class PermanentTreeActivity : public ScreenActivity<PermanentTreeController> {
    HAS_FIELDS(PermanentTreeActivity);
};
