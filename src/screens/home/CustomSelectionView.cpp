/*
 * Shows the message for a key and passes clicks on the cancel button on to the listeners of its
 * event.
 */
#include "screens/home/CustomSelectionView.h"

#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(CustomSelectionView, View, required(m_messageLabel), required(m_cancelButton))

void CustomSelectionView::WireWidgets() {
    View::WireWidgets();
    ReSetButtonCallback(m_cancelButton, Tell(onCancelClicked));
}

void CustomSelectionView::SetMessage(std::string_view messageKey) { m_messageLabel->SetText(messageKey); }
