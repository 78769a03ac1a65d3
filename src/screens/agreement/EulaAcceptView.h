#pragma once

#include "presentation/View.h"

// Two papers before the digging starts: it has to be answered, so it has no way back.
class EulaAcceptView : public View {
public:
    int DefaultDepth() const override { return 300; }
    void SetData(std::string_view text, bool isActive);    // of the button
    void SetPrivacyPolicyShown(bool isShown);

    Event<> PrivacyClicked, ConfirmClicked;

protected:
    void WireWidgets() override;

private:
    BaseButton* m_privacyButton = nullptr;
    BaseButton* m_confirmButton = nullptr;

    HAS_FIELDS(EulaAcceptView);
};
