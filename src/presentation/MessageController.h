#pragma once

#include "core/TextFormat.h"
#include "engine/base/Services.h"

#include <functional>
#include <string>
#include <vector>

class AudioSystem;
class ToastController;
class ViewProvider;

// What a message says and asks. Texts are keys ("#UI_OK") or plain.
struct DialogMessage {
    struct Button {
        std::string label;
        std::function<void()> action;    // runs when the message has gone
        bool isPurchase = false;         // can't be tapped before it can have been read
    };
    struct Good {
        std::string picture, amount;
    };
    std::string title{}, text{};
    std::vector<TextArgument> textArguments{};
    std::function<std::string()> textNow{};    // in place of both for a countdown: asked once a second
    std::vector<Good> goods{};                 // above the text; up to three
    Button button{"#UI_OK", nullptr};
    Button button2{"#UI_CANCEL", nullptr};
    bool hasButton = true, hasButton2 = false, hasCloseButton = false;
    bool isDismissable = true;    // by a tap beside it
    bool locksScreen = false;     // for good: the game must be started anew
    std::function<void()> onClose{};
};

// Tells the player something that can't wait, or asks them something.
class MessageController {
public:
    using Action = std::function<void()>;
    using Purchase = std::function<bool()>;    // false, and nothing is paid, if it can't be bought any more

    void ShowMessage(std::string title, std::string text);
    void ShowMessage(std::string title, std::string text, std::string button, Action action,
                     bool isDismissable = true);
    void ShowMessage(std::string title, std::string text, std::string button, Action action,
                     std::string button2, Action action2, bool isDismissable = true);
    // Shows what is for sale. The key names the currency and has a place for the price.
    void AskToBuy(std::vector<DialogMessage::Good> goods, std::string priceKey, int price, Purchase buy);
    // For every question that ends in a purchase. What it asks about may be over when the player says yes:
    // then they hear that.
    DialogMessage::Button BuyButton(Purchase buy) const;
    void ShowMessageAndBlock(std::string title, std::string text);    // nothing else is possible any more
    void ShowMessage(DialogMessage message);

private:
    Injected<AudioSystem> m_audioSystem;
    Injected<ToastController> m_toastController;
    Injected<ViewProvider> m_viewProvider;
};
