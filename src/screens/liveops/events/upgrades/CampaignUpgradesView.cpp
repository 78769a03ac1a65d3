/*
 * Draws the upgrade rows of an event and passes on the clicks on them. Rows() is the one table
 * that joins an upgrade type to its widget and text; WireWidgets walks it to set the buttons,
 * SetData to fill the rows and choose which to show.
 */
#include "screens/liveops/events/upgrades/CampaignUpgradesView.h"

#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/liveops/events/upgrades/CampaignUpgradesRenderData.h"
#include "screens/liveops/events/upgrades/CampaignUpgradesVectorComponent.h"

FIELDS(CampaignUpgradesView, PopupView, required(m_valorGenerationRateLabel), required(mineUpgradesVector),
       required(valorRateVector), required(ore1VPVector), required(ore2VPVector), required(ore3VPVector),
       required(mineGroup1Vector), required(mineGroup2Vector), required(mineGroup3Vector))

std::array<CampaignUpgradesView::Row, 8> CampaignUpgradesView::Rows() const {
    using enum CustomUpgradeType;
    // Made anew at each call from the widget fields, so these must be set before the first call. A
    // new upgrade type needs a line here to be wired and filled.
    return {{{Mines, mineUpgradesVector, "#EVENT_UPGRADES_MINES_DESC"},
             {ValorRate, valorRateVector, "#EVENT_UPGRADES_VALOR_DESC"},
             {Ore1VP, ore1VPVector, "#EVENT_UPGRADES_SELLPRICE1_DESC"},
             {Ore2VP, ore2VPVector, "#EVENT_UPGRADES_SELLPRICE2_DESC"},
             {Ore3VP, ore3VPVector, "#EVENT_UPGRADES_SELLPRICE3_DESC"},
             {MinesGroup1, mineGroup1Vector, "#EVENT_UPGRADES_MINEGROUP1_DESC"},
             {MinesGroup2, mineGroup2Vector, "#EVENT_UPGRADES_MINEGROUP2_DESC"},
             {MinesGroup3, mineGroup3Vector, "#EVENT_UPGRADES_MINEGROUP3_DESC"}}};
}

void CampaignUpgradesView::WireWidgets() {
    PopupView::WireWidgets();
    // Both callbacks raise the same event and differ in the sound, so a refused click still gets
    // its answer from the controller.
    for (const Row& row : Rows())
        // Too dear: somebody says so.
        ReSetButtonCallback(&row.vector->UpgradeButton(),
                            Tell(AudioEvent::UI_UPGRADE_CLICK, onUpgradeClicked, row.type),
                            Tell(AudioEvent::UI_REFUSED, onUpgradeClicked, row.type));
}

void CampaignUpgradesView::SetData(const CampaignUpgradesRenderData& data) {
    m_valorGenerationRateLabel->SetRate(data.valorGenerationRate);
    for (const Row& row : Rows()) {
        // Mines is the one inverted row.
        row.vector->Initialize(data[row.type], row.descriptionKey, row.type == CustomUpgradeType::Mines);
        // Goes by the order of the enum: the ore types lie together before MinesGroup1, and
        // nothing but groups comes from there on. With showMinesUpgrades, Ore2VP is hidden and
        // MinesGroup2 shown; without it, the other way round. Rows that are neither stay visible.
        const bool isGroup = row.type >= CustomUpgradeType::MinesGroup1;
        const bool isOre = row.type >= CustomUpgradeType::Ore1VP && !isGroup;
        row.vector->GetObject().SetActive(data.showMinesUpgrades ? !isOre : !isGroup);
    }
}
