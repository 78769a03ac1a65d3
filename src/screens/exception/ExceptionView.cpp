/*
 * Fills a popup with advice and a message, under which either the community button raises an event
 * or the OK button closes it.
 */
#include "screens/exception/ExceptionView.h"

#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(ExceptionView, PopupView, required(m_adviceLabel), required(m_messageLabel), required(m_discordButton),
       required(m_okButton))

void ExceptionView::WireWidgets() {
    PopupView::WireWidgets();
    ReSetButtonCallback(m_discordButton, Tell(discordButtonClicked));
    ReSetButtonCallback(m_okButton, [this] { OnBackClick(); });
}

void ExceptionView::SetData(std::string_view advice, std::string_view message, bool hasCommunity) {
    m_adviceLabel->SetText(advice);
    m_messageLabel->SetText(message);
    // The two flags are opposites, so one button shows and the other is hidden.
    m_discordButton->GetObject().SetActive(hasCommunity);
    m_okButton->GetObject().SetActive(!hasCommunity);
}
