/*
 * A popup for a single DialogMessage: SetData must fill it before it is opened, and CloseWith ends
 * it with the chosen action.
 */
#pragma once

#include "presentation/MessageController.h"
#include "presentation/PopupView.h"

class Image;
class UILocalizedText;

// A message with up to two buttons. Every answer closes it.
class MessageDialogView : public PopupView {
public:
    int DefaultDepth() const override { return 600; }
    void SetData(const DialogMessage& message);

protected:
    void WireWidgets() override;
    void OnRelease() override;

private:
    void CloseWith(const std::function<void()>& action);

    UILocalizedText* m_title = nullptr;
    UILocalizedText* m_message = nullptr;
    Object* m_goods = nullptr;
    // These three lists run in parallel: index i is the card, the picture and the amount of good
    // i.
    std::vector<Object*> m_goodCards;
    std::vector<Image*> m_goodPictures;
    std::vector<UILocalizedText*> m_goodAmounts;
    BaseButton* m_dialogButton1 = nullptr;
    BaseButton* m_dialogButton2 = nullptr;
    DialogMessage m_data;
    // Held only for a message with locksScreen, until OnRelease.
    ScreenLock m_lock;

    HAS_FIELDS(MessageDialogView);
};
