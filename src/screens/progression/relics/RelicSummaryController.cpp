/*
 * Reads the combined multiplier of each modifier type from the relic domain and hands the view a
 * list of names and a list of values.
 */
#include "screens/progression/relics/RelicSummaryController.h"

#include "core/TextFormat.h"
#include "data/definitions/StatModifierHelper.h"
#include "progression/relics/RelicDomainController.h"
#include "screens/developer/DeveloperCommand.h"

FIELDS(RelicSummaryController, EntityController)

void RelicSummaryController::ShowData(RelicSummaryView& view) {
    std::vector<std::string> properties, values;
    // Both lists get one entry per turn, which keeps a name and its value at the same index.
    for (const auto& [type, value] : m_relicDC->GetModTypeValueMap()) {
        properties.emplace_back(StatModifierHelper::GetStatModDescription(type));
        values.push_back("x" + FormatNumber(value, "0.##"));
    }
    view.SetViewData(properties, values);
}

static const DeveloperCommand kOpenRelicSummary("open RelicSummary", "what they add up to",
                                                OpenScreen<RelicSummaryController>);
