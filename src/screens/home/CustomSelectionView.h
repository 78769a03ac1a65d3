#pragma once

#include "presentation/View.h"

class UILocalizedText;

// Says what to tap on the map, and lets the player think better of it.
class CustomSelectionView : public View {
public:
    int DefaultDepth() const override { return 250; }
    void SetMessage(std::string_view messageKey);
    Event<> onCancelClicked;

protected:
    void WireWidgets() override;

private:
    UILocalizedText* m_messageLabel = nullptr;
    BaseButton* m_cancelButton = nullptr;

    HAS_FIELDS(CustomSelectionView);
};
