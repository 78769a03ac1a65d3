/*
 * Shows a fault in a popup as a single text. Initialize makes the message fit to wrap and opens
 * the view, ShowData hands it over, and Shutdown calls back once the view has been shut down.
 */
#include "screens/exception/ExceptionController.h"

#include "screens/developer/DeveloperCommand.h"
#include "services/WebPages.h"

#include <algorithm>

FIELDS(ExceptionController, EntityController)

void ExceptionController::Initialize(std::string message, Done onClosed) {
    // Paths and several lines: a long word without a gap couldn't wrap.
    const auto isReplaced = [](char letter) {
        return std::string_view("/\\\r\n").find(letter) != std::string_view::npos;
    };
    // Letters are replaced one for one, so "a/b\r\nc" becomes "a b  c" with two spaces for the
    // line break.
    std::ranges::replace_if(message, isReplaced, ' ');
    m_message = std::move(message);
    m_onClosed = std::move(onClosed);
    Open();
}

void ExceptionController::ShowData(ExceptionView& view) {
    m_subscriptions.Listen(view.discordButtonClicked, [this] { m_webPages->Open(WebPage::Community); });
    view.SetData(m_message, m_webPages->Has(WebPage::Community));
}

void ExceptionController::Shutdown() {
    ViewOwner::Shutdown();
    // Emptying m_onClosed first keeps the callback from running twice if Shutdown is called again.
    if (const Done onClosed = std::exchange(m_onClosed, nullptr)) onClosed();
}

static const DeveloperCommand kOpen("open Exception", "the popup for faults", [](Services& game) {
    game.Get<EntityControllerFactory>().Create<ExceptionController>()->Initialize(
        "There was no exception, test screen display");
});
