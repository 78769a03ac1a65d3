/*
 * Passes the bonus rows to their array and shows a placeholder instead when the list of properties
 * is empty.
 */
#include "screens/progression/relics/RelicSummaryView.h"

#include "presentation/widgets/PropertyValuesArray.h"

FIELDS(RelicSummaryView, PopupView, required(m_propertyValueArray), required(m_noRelicsPlaceholder))

void RelicSummaryView::SetViewData(std::span<const std::string> properties,
                                   std::span<const std::string> values) {
    m_propertyValueArray->Initialize(properties, values);
    m_noRelicsPlaceholder->SetActive(properties.empty());
}
