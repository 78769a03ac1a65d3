#pragma once

#include "presentation/ViewOwner.h"
#include "screens/progression/oldChiefs/ManagerPopupView.h"

class ManagerDomainController;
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

// Sells seats for chiefs of the older kind.
class ManagerAddSlotController : public ViewOwner<ManagerAddSlotView> {
public:
    void Initialize(Done onSlotsUpdated);

private:
    void ShowData(ManagerAddSlotView& view) override;
    void SetViewData();

    Injected<ManagerDomainController> m_managerDC;
    Done m_onSlotsUpdated;

    HAS_FIELDS(ManagerAddSlotController);
};
