/*
 * Shows a popup whose button leads to the community web page. The view turns the tap into an
 * event, and the controller, which listens while it shows the view, opens the page.
 */
#include "screens/liveops/chat/Chat.h"

#include "presentation/widgets/BaseButton.h"
#include "screens/developer/DeveloperCommand.h"
#include "services/online/WebPages.h"

FIELDS(ChatView, PopupView, required(m_discordButton))
FIELDS(ChatController, EntityController)

void ChatView::WireWidgets() {
    PopupView::WireWidgets();
    ReSetButtonCallback(m_discordButton, Tell(discordButtonClicked));
}

void ChatController::ShowData(ChatView& view) {
    m_subscriptions.Listen(view.discordButtonClicked, [this] { m_webPages->Open(WebPage::Community); });
}

static const DeveloperCommand kOpenChat("open Chat", "the way to other players", OpenScreen<ChatController>);
