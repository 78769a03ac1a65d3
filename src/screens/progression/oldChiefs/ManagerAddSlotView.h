#pragma once

#include "screens/progression/oldChiefs/ManagerPopupView.h"

class UILocalizedText;

// How many chiefs of the older kind can be taken on, and what one more costs.
class ManagerAddSlotView : public ManagerPopupView {
public:
    void SetData(int slots, const std::string& price);
    Event<> addSlotClicked;

protected:
    void WireWidgets() override;

private:
    UILocalizedText* m_slotsLabel = nullptr;
    BaseButton* m_addSlotButton = nullptr;

    HAS_FIELDS(ManagerAddSlotView);
};
