/*
 * Shows a fault in a popup. Initialize divides the message into advice and details and opens the
 * view, ShowData fills it, and Shutdown tells the caller that it is over. Whether a community page
 * exists decides which of the two buttons the player gets.
 */
#include "screens/exception/Exception.h"

#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/developer/DeveloperCommand.h"
#include "services/online/WebPages.h"

#include <string_view>

FIELDS(ExceptionView, PopupView, required(m_adviceLabel), required(m_messageLabel), required(m_discordButton),
       required(m_okButton))
FIELDS(ExceptionController, EntityController)

void ExceptionView::WireWidgets() {
    PopupView::WireWidgets();
    ReSetButtonCallback(m_discordButton, Tell(discordButtonClicked));
    // Takes the same path as the back action, so both close the popup alike.
    ReSetButtonCallback(m_okButton, [this] { OnBackClick(); });
}

void ExceptionView::SetData(std::string_view advice, std::string_view message, bool hasCommunity) {
    m_adviceLabel->SetText(advice);
    m_messageLabel->SetText(message);
    // One button stands in for the other, so there is one in either case.
    m_discordButton->GetObject().SetActive(hasCommunity);
    m_okButton->GetObject().SetActive(!hasCommunity);
}

namespace {
// A long word without a gap couldn't wrap, and several lines have no room. A readable path has gaps already.
std::string WithGaps(std::string_view message) {
    constexpr std::string_view kGap = "\u200B";
    std::string text;
    for (size_t i = 0; i < message.size(); ++i) {
        const bool isReplaced = std::string_view("/\\\r\n").find(message[i]) != std::string_view::npos;
        // Each such letter becomes a space unless a zero-width space follows it, where the text
        // can wrap already: "a/b" turns into "a b". At the last letter the rest is empty, which
        // substr allows.
        text += isReplaced && !message.substr(i + 1).starts_with(kGap) ? ' ' : message[i];
    }
    return text;
}
}    // namespace

void ExceptionController::Initialize(std::string message, Done onClosed) {
    constexpr std::string_view kNextParagraph = "\n\n";
    // Only the first empty line divides: "Restart.\n\nNo file a/b" gives the advice "Restart." and
    // the message "No file a b". Without one, the whole text is the message and the advice is the
    // general one.
    const size_t end = message.find(kNextParagraph);
    m_advice = end == message.npos ? "#UI_ERROR_DESC" : message.substr(0, end);
    m_message = WithGaps(end == message.npos ? message : message.substr(end + kNextParagraph.size()));
    m_onClosed = std::move(onClosed);
    Open();
}

void ExceptionController::ShowData(ExceptionView& view) {
    m_subscriptions.Listen(view.discordButtonClicked, [this] { m_webPages->Open(WebPage::Community); });
    view.SetData(m_advice, m_message, m_webPages->Has(WebPage::Community));
}

void ExceptionController::Shutdown() {
    ViewOwner::Shutdown();
    // The callback is taken out before it is called, so a second Shutdown doesn't repeat it.
    if (const Done onClosed = std::exchange(m_onClosed, nullptr)) onClosed();
}

static const DeveloperCommand kOpenException("open Exception", "the popup for faults", [](Services& game) {
    game.Get<EntityControllerFactory>().Create<ExceptionController>()->Initialize(
        "There was no exception, test screen display");
});
