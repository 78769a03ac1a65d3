/*
 * Draws one cell of the tree. Show places it, ShowState switches the layered faces to match the
 * skill's state, and Update then lights the face for a price that can be paid. Index and
 * ParentsCount read the current record, so they need a filled tile; the board uses them to find
 * and sort its cells.
 */
#include "screens/progression/trees/SkillTileView.h"

#include "engine/ui/Graphic.h"
#include "engine/ui/Rectangle.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/progression/trees/SkillRenderData.h"

#include <glm/gtc/quaternion.hpp>

FIELDS(SkillTileView, SelectableTileView, optional(m_anchoredPositionOffset), required(m_availability),
       required(m_hasResources), required(m_unlocked), required(m_notAvailable), required(m_unlockAreaPlate),
       required(m_unlockAreaLabel), required(m_levelPlate), required(m_levelLabel), required(m_plan),
       required(m_knot), required(m_parentLink))

namespace {
void SetActive(const std::vector<Object*>& objects, bool active) {
    for (Object* object : objects) object->SetActive(active);
}
}    // namespace

HexCoord SkillTileView::Index() const { return Data()->index; }
int SkillTileView::ParentsCount() const { return Data()->parentsCount; }

void SkillTileView::Show(const SkillRenderData& data) {
    GetObject().Get<Rectangle>()->SetPlace(Vec2(data.position) + m_anchoredPositionOffset);
    ShowState(data);

    // Entry 0 of m_parentLink and m_knot is the shape and entry 1 its light, so both lists need at
    // least two objects.
    m_parentLink[0]->SetActive(data.hasParent);
    m_parentLink[0]->SetLocalRotation(glm::angleAxis(glm::radians(data.parentAngle), Vec3(0, 0, 1)));
    m_parentLink[1]->SetActive(data.isReached);
    m_plan->SetActive(!data.isConnector);
    m_knot[0]->SetActive(data.isConnector);
    m_knot[1]->SetActive(data.isReached);
    Update();
}

void SkillTileView::ShowState(const SkillRenderData& data) {
    const bool isLocked =
        data.state == SkillState::AreaRestricted || data.state == SkillState::DependencyLocked;
    SetActive(m_availability, data.state == SkillState::Disabled);
    SetActive(m_notAvailable, isLocked);
    SetActive(m_unlocked, data.state == SkillState::Unlocked);
    // Starts off in every state; Update turns it on for ReadyToUnlock when the price is there.
    // Upgradeable cells do not get it.
    SetActive(m_hasResources, false);
    // A locked cell stays clickable, so the player can open its details and see what is missing.
    m_button->SetInteractable(data.state != SkillState::Disabled);
    m_image->GetObject().SetActive(data.state != SkillState::Disabled);
    m_image->isGrey = isLocked;

    m_unlockAreaPlate->SetActive(data.state == SkillState::AreaRestricted);
    m_unlockAreaLabel->SetText(std::to_string(data.unlockArea));
    // Relies on the order of the SkillState values: reordering the enum changes which cells show a
    // level.
    m_levelPlate->SetActive(data.hasLevels && data.state >= SkillState::Upgradeable);
    m_levelLabel->SetText(std::to_string(data.level) + "/" + std::to_string(data.maxLevel));
}

void SkillTileView::Update() {
    const SkillRenderData* data = Data();
    if (data && data->state == SkillState::ReadyToUnlock) SetActive(m_hasResources, data->hasResourcesFunc());
}
