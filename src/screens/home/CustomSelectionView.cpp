#include "screens/home/CustomSelectionView.h"

#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(CustomSelectionView, View, required(m_messageLabel), required(m_cancelButton))

void CustomSelectionView::WireWidgets() {
    View::WireWidgets();
    ReSetButtonCallback(m_cancelButton, [this] {
        m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
        onCancelClicked.Raise();
    });
}

void CustomSelectionView::SetMessage(std::string_view messageKey) { m_messageLabel->SetText(messageKey); }
