/*
 * Lists the combined relic bonuses in a popup, a row for each entry of the domain's map of
 * modifier types. The controller builds the names and the values, and the view passes them to its
 * array or shows a placeholder when there are none.
 */
#include "screens/progression/relics/RelicSummary.h"

#include "core/TextFormat.h"
#include "data/definitions/StatModifierHelper.h"
#include "presentation/widgets/PropertyValuesArray.h"
#include "progression/relics/RelicDomainController.h"
#include "screens/developer/DeveloperCommand.h"

FIELDS(RelicSummaryView, PopupView, required(m_propertyValueArray), required(m_noRelicsPlaceholder))
FIELDS(RelicSummaryController, EntityController)

void RelicSummaryView::SetViewData(std::span<const std::string> properties,
                                   std::span<const std::string> values) {
    m_propertyValueArray->Initialize(properties, values);
    m_noRelicsPlaceholder->SetActive(properties.empty());
}

void RelicSummaryController::ShowData(RelicSummaryView& view) {
    // Name and value of a row share the same index, so both vectors must grow together.
    std::vector<std::string> properties, values;
    for (const auto& [type, value] : m_relicDC->GetModTypeValueMap()) {
        properties.emplace_back(StatModifierHelper::GetStatModDescription(type));
        // A multiplier of 1.5 reads "x1.5".
        values.push_back("x" + FormatNumber(value, "0.##"));
    }
    view.SetViewData(properties, values);
}

static const DeveloperCommand kOpenRelicSummary("open RelicSummary", "what they add up to",
                                                OpenScreen<RelicSummaryController>);
