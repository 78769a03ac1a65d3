/*
 * Fills one tile from the data of a perk. Whether it is unlocked decides which widgets are active:
 * the lock with its label, or the icon, texts and level. The texts are set in both cases, so a
 * tile shown again with other data carries nothing over.
 */
#include "screens/progression/perks/PerkTileView.h"

#include "core/IdleNotation.h"
#include "engine/ui/Graphic.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/progression/perks/PerkRenderData.h"

FIELDS(PerkTileView, BaseTileView, required(m_lockedIcon), required(m_lockedLabel), required(m_icon),
       required(m_descriptionLabel), required(m_levelPlate), required(m_levelLabel),
       required(m_statValueLabel))

namespace {
struct RarityLook {
    const char* picture;
    const char* lockedKey;
};
// In the order of PerkRarity.
constexpr RarityLook kLooks[] = {
    {"tex.ui.perkCommon", "#PERKS_COMMON_REQUIRED"}, {"tex.ui.perkRare", "#PERKS_RARE_REQUIRED"},
    {"tex.ui.perkEpic", "#PERKS_EPIC_REQUIRED"},     {"tex.ui.perkLegendary", "#PERKS_LEGENDARY_REQUIRED"},
    {"tex.ui.perkMythic", "#PERKS_MYTHIC_REQUIRED"}, {"tex.ui.perkDivine", "#PERKS_DIVINE_REQUIRED"},
};
// A rarity added without a look stops the build here, before Show could read past the end of the
// table.
static_assert(std::size(kLooks) == EnumCount<PerkRarity>());
}    // namespace

void PerkTileView::Show(const PerkRenderData& data) {
    const RarityLook& look = kLooks[static_cast<size_t>(data.rarityTier)];
    m_lockedIcon->SetActive(!data.unlocked);
    m_lockedLabel->GetObject().SetActive(!data.unlocked);
    for (Object* part : {&m_icon->GetObject(), &m_descriptionLabel->GetObject(), m_levelPlate,
                         &m_statValueLabel->GetObject()})
        part->SetActive(data.unlocked);

    m_icon->SetPicture(look.picture);
    m_descriptionLabel->SetKey("#PERKS_EFFECT",
                               {data.propertyKey, FloatExtensions::ToPercentageDelta(data.baseValue)});
    m_levelLabel->SetKey("#MINE_LEVEL", {data.level});
    m_statValueLabel->SetText(FloatExtensions::ToPercentage(data.statValue));
    // With an unlockCount of 5 the label takes the rarity's own text and the 5; with 0 no others
    // have to be found first, so the plain text is enough.
    if (data.unlockCount > 0)
        m_lockedLabel->SetKey(look.lockedKey, {data.unlockCount});
    else
        m_lockedLabel->SetText("#PERKS_NOT_FOUND");
}
