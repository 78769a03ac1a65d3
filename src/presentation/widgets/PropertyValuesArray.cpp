/*
 * Writes names and values into prepared labels and shows only what has text. Both ways of filling
 * begin by hiding everything, so nothing of a longer earlier sheet remains. Initialize handles
 * names, values and rows together; InitializeValues writes the values alone and leaves any
 * assigned rows and name labels hidden.
 */
#include "presentation/widgets/PropertyValuesArray.h"

#include "engine/base/Log.h"
#include "presentation/widgets/UILocalizedText.h"

#include <algorithm>

FIELDS(PropertyValuesArray, Component, optional(m_rows), optional(m_propertyLabels), required(m_valueLabels))

void PropertyValuesArray::Initialize(std::span<const std::string> properties,
                                     std::span<const std::string> values) {
    // Equal counts let one index serve names, values, labels and rows below. On a mismatch the
    // sheet stays as it was.
    if (properties.size() != values.size() || m_propertyLabels.size() != m_valueLabels.size() ||
        m_rows.size() != m_propertyLabels.size())
        return LogError(this, "{} names for {} values", properties.size(), values.size());
    // Has to come before the loop, because it hides the rows and names that the loop switches on.
    InitializeValues(values);
    for (size_t i = 0; i < std::min(properties.size(), m_propertyLabels.size()); ++i) {
        UILocalizedText& label = *m_propertyLabels[i];
        label.SetText(properties[i]);
        label.GetObject().SetActive(!properties[i].empty());
        // A row stays if either text is there: an empty name with the value 5 still shows its
        // value. With three names for five rows, the last two stay hidden.
        m_rows[i]->SetActive(!properties[i].empty() || !values[i].empty());
    }
}

void PropertyValuesArray::InitializeValues(std::span<const std::string> values) {
    HideLabels();
    for (size_t i = 0; i < std::min(values.size(), m_valueLabels.size()); ++i) {
        m_valueLabels[i]->SetText(values[i]);
        m_valueLabels[i]->GetObject().SetActive(!values[i].empty());
    }
}

void PropertyValuesArray::HideLabels() {
    for (const UILocalizedText* label : m_valueLabels) label->GetObject().SetActive(false);
    for (const UILocalizedText* label : m_propertyLabels) label->GetObject().SetActive(false);
    for (Object* row : m_rows) row->SetActive(false);
}
