#pragma once

#include "presentation/PopupView.h"

#include <span>

class PropertyValuesArray;

// What all relics bring together, a row for each kind of bonus.
class RelicSummaryView : public PopupView {
public:
    void SetViewData(std::span<const std::string> properties, std::span<const std::string> values);

private:
    PropertyValuesArray* m_propertyValueArray = nullptr;
    Object* m_noRelicsPlaceholder = nullptr;

    HAS_FIELDS(RelicSummaryView);
};
