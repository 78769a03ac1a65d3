/*
 * Connects a skill tree board to its domain controller. ShowTree subscribes to the view and fills
 * it; a click on unlock is checked against the tree, may be handed to PickTarget, and otherwise
 * ends in ContinuePurchase, which buys, refreshes the affected cells and saves. A click on the
 * inactive button changes nothing in the tree and only explains the refusal in a toast.
 */
#include "screens/progression/trees/SkillTreeController.h"

#include "data/definitions/MapModifier.h"
#include "presentation/ToastController.h"
#include "presentation/ViewEventController.h"
#include "services/saves/ProfileController.h"

FIELDS(SkillTreeController, EntityController)

void SkillTreeController::ShowTree(SkillTreeView& view) {
    // Set before the subscriptions, whose handlers reach the view through this member.
    m_skillTreeView = &view;
    m_subscriptions.Listen(view.unlockButtonClicked,
                           [this](HexCoord skillId) { HandleUnlockClicked(skillId); });
    m_subscriptions.Listen(view.unlockInactiveButtonClicked,
                           [this](HexCoord skillId) { HandleUnlockInactiveClicked(skillId); });
    m_subscriptions.Listen(m_viewEventController->OnStatModifiersUpdated, [this] {
        // SetSkills refills the present cells and leaves selection and scroll position alone,
        // which Initialize would set anew.
        m_skillTreeView->SetSkills(GetRenderData());
        UpdateAdditionalViewData();
    });
    view.Initialize(GetRenderData());
    UpdateAdditionalViewData();
}

SkillTreeView::Records SkillTreeController::GetRenderData() const {
    SkillTreeView::Records skills;
    for (const SkillNode* node : Tree().Skills())
        skills.push_back(m_skillRenderDataFactory->Create(*node, Tree()));
    return skills;
}

void SkillTreeController::HandleUnlockClicked(HexCoord skillId) {
    SkillNode* node = Tree().GetSkill(skillId);
    Skill* skill = node ? node->AsSkill() : nullptr;
    if (!skill) return;
    // Asked again here because the button was drawn from an earlier record.
    const SkillState state = Tree().GetState(*skill);
    const bool isForSale = state == SkillState::ReadyToUnlock || state == SkillState::Upgradeable;
    if (!isForSale || !Tree().PlayerHasRequiredPrice(*skill)) return;
    // When PickTarget returns true nothing is bought here; the base version returns false, so the
    // purchase goes straight on.
    if (dynamic_cast<MineModifierMapMod*>(skill->MapMod()) && PickTarget(*skill)) return;
    ContinuePurchase(*skill);
}

void SkillTreeController::ContinuePurchase(Skill& skill) {
    if (!Tree().PurchaseSkill(skill)) return;
    // The bought skill has to come first, as UpdateSkill animates the front record. Its children
    // follow because their state can depend on it.
    SkillTreeView::Records changed = {m_skillRenderDataFactory->Create(skill, Tree())};
    for (const SkillNode* child : Tree().GetChildren(skill))
        changed.push_back(m_skillRenderDataFactory->Create(*child, Tree()));
    m_skillTreeView->UpdateSkill(changed);
    m_profileController->Save();
    UpdateAdditionalViewData();
}

void SkillTreeController::HandleUnlockInactiveClicked(HexCoord skillId) {
    const SkillNode* node = Tree().GetSkill(skillId);
    if (!node || !node->AsSkill()) return;
    const bool isParentMissing = Tree().GetState(*node) == SkillState::DependencyLocked;
    const bool costsLore = node->AsSkill()->price.has_value();
    m_toastController->ShowMessage(isParentMissing ? "#TOAST_UNLOCK_PARENT_SKILL"
                                   : costsLore     ? "#TOAST_NO_LORE"
                                                   : "#TOAST_NO_RESOURCES");
}

void SkillTreeController::Shutdown() {
    m_skillTreeView = nullptr;
    EntityController::Shutdown();
}
