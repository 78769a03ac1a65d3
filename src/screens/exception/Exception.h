#pragma once

#include "presentation/PopupView.h"
#include "presentation/ViewOwner.h"

#include <string>

class UILocalizedText;
class WebPages;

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

// Tells the player about a fault that the game can't mend by itself. A message of two paragraphs says first,
// in large letters, what the player can do, and then what it is about. Of any other it says that nothing is
// lost.
class ExceptionController : public ViewOwner<ExceptionView> {
public:
    void Initialize(std::string message, Done onClosed = nullptr);
    void Shutdown() override;

private:
    void ShowData(ExceptionView& view) override;

    Injected<WebPages> m_webPages;
    std::string m_advice, m_message;
    Done m_onClosed;

    HAS_FIELDS(ExceptionController);
};
