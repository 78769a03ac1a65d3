/*
 * Enters the command lose-focus, which opens a test page through WebPages and answers with the
 * possible reasons if that doesn't work.
 */
#include "engine/base/Log.h"
#include "screens/developer/DeveloperCommand.h"
#include "services/online/WebPages.h"

static const DeveloperCommand kLoseFocus(
    "lose-focus", "lets the browser come before the game", [](Services& game) -> std::string {
        Log::Write(LogLevel::Info, "FocusLossTester", "Triggering focus loss…");
        const bool isOpen = game.Get<WebPages>().Open(WebPage::FocusLossTest);
        return isOpen ? "" : "the settings name no focusLossTestAddress, or there is no browser";
    });
