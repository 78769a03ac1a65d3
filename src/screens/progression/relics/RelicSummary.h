#pragma once

#include "presentation/PopupView.h"
#include "presentation/ViewOwner.h"

#include <span>

class PropertyValuesArray;
class RelicDomainController;

// What all relics bring together, a row for each kind of bonus.
class RelicSummaryView : public PopupView {
public:
    void SetViewData(std::span<const std::string> properties, std::span<const std::string> values);

private:
    PropertyValuesArray* m_propertyValueArray = nullptr;
    Object* m_noRelicsPlaceholder = nullptr;

    HAS_FIELDS(RelicSummaryView);
};

// Adds up the relics.
class RelicSummaryController : public ViewOwner<RelicSummaryView> {
public:
    void Initialize() override { Open(); }

private:
    void ShowData(RelicSummaryView& view) override;

    Injected<RelicDomainController> m_relicDC;

    HAS_FIELDS(RelicSummaryController);
};
