/*
 * Turns every way of asking for a message into one DialogMessage and shows it in a
 * MessageDialogView. The overloads with separate arguments only fill in fields and end in the one
 * that takes a DialogMessage, which gets the view, hands it the data and opens it. Questions about
 * a purchase take their button from BuyButton, which reports a failed purchase as a toast.
 */
#include "presentation/MessageController.h"

#include "presentation/MessageDialogView.h"
#include "presentation/ToastController.h"
#include "presentation/ViewProvider.h"

void MessageController::ShowMessage(std::string title, std::string text) {
    ShowMessage(DialogMessage{.title = std::move(title), .text = std::move(text)});
}

void MessageController::ShowMessage(std::string title, std::string text, std::string button, Action action,
                                    bool isDismissable) {
    // One flag decides both ways out: with false there is neither a close button nor a tap beside
    // the message, and the button is the only answer.
    ShowMessage(DialogMessage{.title = std::move(title),
                              .text = std::move(text),
                              .button = {std::move(button), std::move(action)},
                              .hasCloseButton = isDismissable,
                              .isDismissable = isDismissable});
}

void MessageController::ShowMessage(std::string title, std::string text, std::string button, Action action,
                                    std::string button2, Action action2, bool isDismissable) {
    ShowMessage(DialogMessage{.title = std::move(title),
                              .text = std::move(text),
                              .button = {std::move(button), std::move(action)},
                              .button2 = {std::move(button2), std::move(action2)},
                              .hasButton2 = true,
                              .hasCloseButton = isDismissable,
                              .isDismissable = isDismissable});
}

void MessageController::AskToBuy(std::vector<DialogMessage::Good> goods, std::string priceKey, int price,
                                 Purchase buy) {
    // There is no second button: the player declines with the close button or by a tap beside the
    // dialog, as isDismissable keeps its default of true.
    ShowMessage(DialogMessage{.title = "#SHOP_PURCHASE_CONFIRM",
                              .text = std::move(priceKey),
                              .textArguments = {price},
                              .goods = std::move(goods),
                              .button = BuyButton(std::move(buy)),
                              .hasCloseButton = true});
}

DialogMessage::Button MessageController::BuyButton(Purchase buy) const {
    // The action holds the toast controller and the purchase themselves and not this controller,
    // since it runs only after the dialog has closed.
    return {.label = "#SHOP_PURCHASE_CONFIRM",
            .action =
                [toast = m_toastController.get(), buy = std::move(buy)] {
                    if (!buy()) toast->ShowMessage("#STORE_OVER");
                },
            .isPurchase = true};
}

void MessageController::ShowMessageAndBlock(std::string title, std::string text) {
    // Without a button, a close button or a tap beside it, no answer is left. The lock comes on
    // top of that.
    ShowMessage(DialogMessage{.title = std::move(title),
                              .text = std::move(text),
                              .hasButton = false,
                              .isDismissable = false,
                              .locksScreen = true});
}

void MessageController::ShowMessage(DialogMessage message) {
    // The message travels inside the callback, so it doesn't matter whether the view is there at
    // once or later.
    m_viewProvider->GetView<MessageDialogView>(
        [message = std::move(message)](ViewPtr<MessageDialogView> view) {
            MessageDialogView& dialog = *view.Keep();    // it releases itself when it is answered
            // Filled before it is opened, so that the player never sees it with empty or old
            // texts.
            dialog.SetData(message);
            dialog.SetViewActive(true);
        });
}
