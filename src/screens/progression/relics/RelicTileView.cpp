/*
 * Draws a relic's tile from its render data. The rarity picks a name and a light from a small
 * table, and the unlocked state decides whether light, shadow and image colour appear. The
 * optional labels let one class serve tiles with and without a description.
 */
#include "screens/progression/relics/RelicTileView.h"

#include "engine/ui/Graphic.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/progression/relics/RelicRenderData.h"

#include <algorithm>

FIELDS(RelicTileView, BaseTileView, required(m_rarityFrame), required(m_nameLabel), optional(m_rarityLabel),
       required(m_propertyLabel), required(m_propertyValueLabel), optional(m_requirementLabel),
       optional(m_descriptionLabel), required(m_shadow), optional(m_lockedColor))

namespace {
// The text key of a rarity's name, and the light behind an unlocked relic of it.
struct RarityLook {
    const char* nameKey;
    Color light;
};
// In the order of RelicRarity. Nothing is rarer than epic yet.
constexpr RarityLook kLooks[] = {
    {"#BADGE_COMMON", {0.016f, 1, 0, 1}},
    {"#BADGE_RARE", {0, 0.83f, 1, 1}},
    {"#BADGE_EPIC", {1, 0, 0.88f, 1}},
};
}    // namespace

void RelicTileView::Show(const RelicRenderData& data) {
    // The index is held within the table: a rarity with the number 3 would take index 2, the look
    // of epic.
    const RarityLook& look = kLooks[std::min(static_cast<size_t>(data.rarityTier), std::size(kLooks) - 1)];
    m_rarityFrame->color = data.unlocked ? look.light : Color{0, 0, 0, 1};
    if (m_rarityLabel) m_rarityLabel->SetText(look.nameKey);
    m_nameLabel->SetText(data.nameKey);
    m_propertyLabel->SetText(data.propertyKey);
    m_propertyValueLabel->SetText("x" + FormatNumber(data.value, ""));
    if (m_descriptionLabel) ShowDescription(data);
    m_image->color = data.unlocked ? Color() : m_lockedColor;
    m_shadow->SetActive(data.unlocked);
}

void RelicTileView::ShowDescription(const RelicRenderData& relic) {
    const bool isKnown = !relic.descriptionKey.empty();
    m_requirementLabel->GetObject().SetActive(isKnown);
    // The heading tells how an unlocked relic came, or how a locked one can be won.
    m_requirementLabel->SetText(relic.unlocked ? "#UI_RELICS_CAME" : "#UI_RELICS_HOW");
    m_descriptionLabel->GetObject().SetActive(isKnown);
    if (isKnown) m_descriptionLabel->SetKey(relic.descriptionKey, relic.descriptionParams);
}
