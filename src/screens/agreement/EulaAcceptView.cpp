#include "screens/agreement/EulaAcceptView.h"

#include "presentation/widgets/BaseButton.h"

FIELDS(EulaAcceptView, View, required(m_privacyButton), required(m_confirmButton))

void EulaAcceptView::WireWidgets() {
    View::WireWidgets();
    const auto tell = [this](Event<>& event) {
        return [this, &event] {
            m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
            event.Raise();
        };
    };
    ReSetButtonCallback(m_privacyButton, tell(PrivacyClicked));
    ReSetButtonCallback(m_confirmButton, tell(ConfirmClicked));
}

void EulaAcceptView::SetData(std::string_view text, bool isActive) {
    m_confirmButton->SetText(text);
    m_confirmButton->SetInteractable(isActive);
}

void EulaAcceptView::SetPrivacyPolicyShown(bool isShown) { m_privacyButton->GetObject().SetActive(isShown); }
