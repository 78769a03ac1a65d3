#include "screens/progression/perks/PerkTileView.h"

#include "core/IdleNotation.h"
#include "engine/base/Log.h"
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
static_assert(std::size(kLooks) == EnumCount<PerkRarity>());
}    // namespace

void PerkTileView::WireWidgets() {
    const auto* perk = dynamic_cast<const PerkRenderData*>(ContextData());
    if (!perk) return LogError(this, "Invalid render data structure passed to PerkTileView");
    const RarityLook& look = kLooks[static_cast<size_t>(perk->rarityTier)];
    m_lockedIcon->SetActive(!perk->unlocked);
    m_lockedLabel->GetObject().SetActive(!perk->unlocked);
    for (Object* part : {&m_icon->GetObject(), &m_descriptionLabel->GetObject(), m_levelPlate,
                         &m_statValueLabel->GetObject()})
        part->SetActive(perk->unlocked);

    m_icon->SetPicture(look.picture);
    m_descriptionLabel->SetKey("#PERKS_EFFECT",
                               {perk->propertyKey, FloatExtensions::ToPercentageDelta(perk->baseValue)});
    m_levelLabel->SetKey("#MINE_LEVEL", {perk->level});
    m_statValueLabel->SetText(FloatExtensions::ToPercentage(perk->statValue));
    if (perk->unlockCount > 0)
        m_lockedLabel->SetKey(look.lockedKey, {perk->unlockCount});
    else
        m_lockedLabel->SetText("#PERKS_NOT_FOUND");
    BaseTileView::WireWidgets();
}
