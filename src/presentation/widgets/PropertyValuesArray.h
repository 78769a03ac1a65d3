#pragma once

#include "engine/scene/Component.h"

#include <span>
#include <string>
#include <vector>

class UILocalizedText;

// A sheet of names and what each comes to. Lines that aren't needed go.
class PropertyValuesArray : public Component {
public:
    void Initialize(std::span<const std::string> properties, std::span<const std::string> values);
    void InitializeValues(std::span<const std::string> values);    // where the names are fixed
    void HideLabels();

private:
    std::vector<Object*> m_rows;    // one for each name
    std::vector<UILocalizedText*> m_propertyLabels;
    std::vector<UILocalizedText*> m_valueLabels;

    HAS_FIELDS(PropertyValuesArray);
};
