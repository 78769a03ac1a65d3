#pragma once

#include "presentation/PopupView.h"

class UILocalizedText;

// Something broke: what to do about it, what it was, and a way to those who can help.
class ExceptionView : public PopupView {
public:
    void SetData(std::string_view advice, std::string_view message, bool hasCommunity);

    Event<> discordButtonClicked;

protected:
    void WireWidgets() override;

private:
    UILocalizedText* m_adviceLabel = nullptr;
    UILocalizedText* m_messageLabel = nullptr;
    BaseButton* m_discordButton = nullptr;
    BaseButton* m_okButton = nullptr;    // closes it, where there is nobody to tell

    HAS_FIELDS(ExceptionView);
};
