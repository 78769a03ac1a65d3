/*
 * Fills a popup from a DialogMessage and closes it on the first answer. WireWidgets sets the
 * callbacks before there is any message, so they read m_data at the moment of the tap, and SetData
 * has to keep a copy. Every answer ends in CloseWith, which runs the message's callbacks once the
 * dialog has gone.
 */
#include "presentation/MessageDialogView.h"

#include "engine/ui/Graphic.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/ReadFirst.h"
#include "presentation/widgets/UILocalizedText.h"
#include "presentation/widgets/UITimer.h"

FIELDS(MessageDialogView, PopupView, required(m_title), required(m_message), required(m_goods),
       required(m_goodCards), required(m_goodPictures), required(m_goodAmounts), required(m_dialogButton1),
       required(m_dialogButton2))

void MessageDialogView::WireWidgets() {
    PopupView::WireWidgets();
    // Replaces the callback that PopupView::WireWidgets has just set, so it must come after that
    // call. Otherwise a tap beside the dialog would close even a message that isn't dismissable.
    ReSetButtonCallback(m_scrimButton, [this] {
        if (m_data.isDismissable) CloseWith(nullptr);
    });
    ReSetButtonCallback(m_backButton, [this] { CloseWith(nullptr); });
    ReSetButtonCallback(m_dialogButton1, [this] { CloseWith(m_data.button.action); });
    ReSetButtonCallback(m_dialogButton2, [this] { CloseWith(m_data.button2.action); });
}

void MessageDialogView::SetData(const DialogMessage& message) {
    m_data = message;
    if (message.locksScreen) m_lock.Hold();
    m_title->SetText(message.title);
    auto& countdown = *m_message->GetObject().Get<UITimer>();
    countdown.SetText(message.text);
    // A countdown wins over arguments: if a message has both, the arguments are not used.
    if (message.textNow)
        countdown.Initialize(message.textNow);
    else if (!message.textArguments.empty())
        m_message->SetKey(message.text, message.textArguments);
    m_goods->SetActive(!message.goods.empty());
    // The cards are fixed and the goods vary: with three cards and one good, cards 1 and 2 are
    // switched off. Goods beyond the last card are not shown.
    for (size_t i = 0; i < m_goodCards.size(); ++i) {
        const bool isThere = i < message.goods.size();
        m_goodCards[i]->SetActive(isThere);
        if (!isThere) continue;
        m_goodPictures[i]->SetPicture(message.goods[i].picture);
        m_goodAmounts[i]->SetText(message.goods[i].amount);
    }
    m_dialogButton1->SetText(message.button.label);
    // Set for every message, also to false, so that an ordinary question isn't held up by the
    // reading time of a purchase.
    m_dialogButton1->GetObject().Get<ReadFirst>()->SetEnabled(message.button.isPurchase);
    m_dialogButton2->SetText(message.button2.label);
    m_dialogButton1->GetObject().SetActive(message.hasButton);
    m_dialogButton2->GetObject().SetActive(message.hasButton2);
    if (m_backButton) m_backButton->GetObject().SetActive(message.hasCloseButton);
}

void MessageDialogView::OnRelease() {
    m_lock.Release();
    PopupView::OnRelease();
}

void MessageDialogView::CloseWith(const std::function<void()>& action) {
    if (IsLeaving()) return;    // it has been answered
    m_audioSystem->PostEvent(AudioEvent::UI_MESSAGEVIEW_CANCEL);
    // Both functions are copied into the callback, because action refers to a member of m_data and
    // the dialog is on its way out when they run. onClose comes before the action of the button.
    DeactivateAndRelease([onClose = m_data.onClose, action] {
        if (onClose) onClose();
        if (action) action();
    });
}
