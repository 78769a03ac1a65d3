#include "presentation/MessageController.h"
#include "presentation/ToastController.h"
#include "screens/developer/DeveloperCommand.h"

// What any screen may say: the texts are keys, or one word.

namespace {
const DeveloperCommand kMessageCommands[] = {
    {"open MessageDialog", "a message with a title and a text",
     [](Services& game, const std::string& title, const std::string& text) {
         game.Get<MessageController>().ShowMessage(title, text);
     }},
    {"open Toast", "a short message above everything else",
     [](Services& game, const std::string& text) { game.Get<ToastController>().ShowMessage(text); }},
};
}    // namespace
