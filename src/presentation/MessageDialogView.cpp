#include "presentation/MessageDialogView.h"

#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(MessageDialogView, PopupView, required(m_title), required(m_message), required(m_dialogButton1),
       required(m_dialogButton2))

void MessageDialogView::WireWidgets() {
    PopupView::WireWidgets();
    ReSetButtonCallback(m_scrimButton, [this] {
        if (m_data.isDismissable) CloseWith(nullptr);
    });
    ReSetButtonCallback(m_backButton, [this] { CloseWith(nullptr); });
    ReSetButtonCallback(m_dialogButton1, [this] { CloseWith(m_data.button.action); });
    ReSetButtonCallback(m_dialogButton2, [this] { CloseWith(m_data.button2.action); });
}

void MessageDialogView::SetData(const DialogMessage& message) {
    m_data = message;
    m_title->SetText(message.title);
    m_message->SetText(message.text);
    m_dialogButton1->SetText(message.button.label);
    m_dialogButton2->SetText(message.button2.label);
    m_dialogButton1->GetObject().SetActive(message.hasButton);
    m_dialogButton2->GetObject().SetActive(message.hasButton2);
    if (m_backButton) m_backButton->GetObject().SetActive(message.hasCloseButton);
}

void MessageDialogView::CloseWith(const std::function<void()>& action) {
    if (IsLeaving()) return;    // it has been answered
    m_audioSystem->PostEvent(AudioEvent::UI_MESSAGEVIEW_CANCEL);
    DeactivateAndRelease([onClose = m_data.onClose, action] {
        if (onClose) onClose();
        if (action) action();
    });
}
