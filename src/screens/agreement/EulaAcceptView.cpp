/*
 * Connects the two buttons of the agreement to events, and lets its owner set text and state of
 * the confirm button and hide the privacy button. What a click leads to is decided by whoever
 * listens.
 */
#include "screens/agreement/EulaAcceptView.h"

#include "presentation/widgets/BaseButton.h"

FIELDS(EulaAcceptView, View, required(m_privacyButton), required(m_confirmButton))

void EulaAcceptView::WireWidgets() {
    View::WireWidgets();
    ReSetButtonCallback(m_privacyButton, Tell(PrivacyClicked));
    ReSetButtonCallback(m_confirmButton, Tell(ConfirmClicked));
}

void EulaAcceptView::SetData(std::string_view text, bool isActive) {
    m_confirmButton->SetText(text);
    m_confirmButton->SetInteractable(isActive);
}

void EulaAcceptView::SetPrivacyPolicyShown(bool isShown) { m_privacyButton->GetObject().SetActive(isShown); }
