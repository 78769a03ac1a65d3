/*
 * Fills the details sheet from one SkillRenderData. Show writes the texts, leaves price and state
 * to two helpers and ends with Update, which alone checks whether the price can be paid. The state
 * in the record decides which labels and buttons are visible. DestroyWidgets empties the material
 * list and returns the sheet to its nothing-selected look.
 */
#include "screens/progression/trees/SkillDetailsComponent.h"

#include "core/GameVariant.h"
#include "engine/ui/Graphic.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/progression/trees/SkillRenderData.h"

FIELDS(SkillDetailsComponent, BaseTileView, required(m_nothingSelected), required(m_content),
       required(m_skillTitleLabel), required(m_skillDescriptionLabel), required(m_skillLevelLabel),
       required(m_skillBeforeLabel), required(m_skillUnimplementedLabel), required(m_skillChapterLockedLabel),
       optional(m_skillUnlockedPlate), required(m_listItemTemplate), required(m_unlockButton),
       required(m_buttonPriceLabel), optional(m_closeButton))

void SkillDetailsComponent::Show(const SkillRenderData& data) {
    SetNothingSelected(false);
    m_skillTitleLabel->SetText(data.title);
    if (data.descriptionParam)
        m_skillDescriptionLabel->SetKey(data.description, {*data.descriptionParam});
    else
        m_skillDescriptionLabel->SetText(data.description);
    m_skillLevelLabel->GetObject().SetActive(data.hasLevels && data.state == SkillState::Upgradeable);
    m_skillLevelLabel->SetKey("#SHOP_LEVEL", {data.level, data.maxLevel});
    ShowPrice(data);
    ShowState(data);
    // ShowState enables the button for ReadyToUnlock and Upgradeable whatever the player owns;
    // this call corrects that at once, so it has to come after it.
    Update();
}

void SkillDetailsComponent::ShowPrice(const SkillRenderData& data) {
    m_recepieMaterialScrollList.Shutdown();
    const bool isForSale = data.state != SkillState::Disabled && data.state != SkillState::Unlocked;
    // A locked skill still lists its materials; a Disabled or Unlocked one gets 0 rows.
    m_recepieMaterialScrollList.Initialize(m_listItemTemplate,
                                           isForSale ? static_cast<int>(data.materialData.size()) : 0,
                                           [&](RecepieMaterialTileView& tile, int index) {
                                               tile.InitWidgets(data.materialData[index], *m_resourceLoader);
                                           });
    // With a currency price the button's own text is blank, and m_buttonPriceLabel shows the
    // amount instead.
    m_unlockButton->SetText(data.price ? "" : "#SKILLTREE_UNLOCK");
    m_buttonPriceLabel->GetObject().SetActive(data.price && isForSale);
    m_buttonPriceLabel->SetText(data.price ? data.price->quantity.ToIdleString() : "");
}

void SkillDetailsComponent::ShowState(const SkillRenderData& data) {
    m_skillBeforeLabel->GetObject().SetActive(!data.before.empty());
    m_skillBeforeLabel->SetKey("#SKILLTREE_FIRST", {data.before});
    m_skillUnimplementedLabel->GetObject().SetActive(data.state == SkillState::Disabled);
    m_skillChapterLockedLabel->GetObject().SetActive(data.state == SkillState::AreaRestricted);
    m_skillChapterLockedLabel->SetKey(
        m_variant->hasTribeMenu ? "#SKILLTREE_SHIPMENT_LOCKED" : "#SKILLTREE_CHAPTER_LOCKED",
        {data.unlockArea});
    if (m_skillUnlockedPlate) m_skillUnlockedPlate->SetActive(data.state == SkillState::Unlocked);
    m_unlockButton->GetObject().SetActive(data.state == SkillState::DependencyLocked ||
                                          data.state == SkillState::ReadyToUnlock ||
                                          data.state == SkillState::Upgradeable);
    m_unlockButton->SetInteractable(data.state != SkillState::DependencyLocked);
}

void SkillDetailsComponent::Update() {
    const SkillRenderData* data = Data();
    // The state check also guards the call below: a record without a skill on offer stays Disabled
    // and has no hasResourcesFunc, and calling an empty std::function throws.
    if (!data || (data->state != SkillState::ReadyToUnlock && data->state != SkillState::Upgradeable)) return;
    // Compares first, so the button is touched only when the answer changes.
    if (const bool hasResources = data->hasResourcesFunc(); hasResources != m_unlockButton->interactable)
        m_unlockButton->SetInteractable(hasResources);
}

void SkillDetailsComponent::DestroyWidgets() {
    m_recepieMaterialScrollList.Shutdown();
    BaseTileView::DestroyWidgets();
    SetNothingSelected(true);
}

void SkillDetailsComponent::SetNothingSelected(bool nothing) {
    m_nothingSelected->SetActive(nothing);
    m_content->SetActive(!nothing);
}
