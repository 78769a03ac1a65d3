#pragma once

#include "presentation/ViewOwner.h"
#include "screens/liveops/chat/ChatView.h"

class WebPages;

// Shows the way to the other players.
class ChatController : public ViewOwner<ChatView> {
public:
    void Initialize() override { Open(); }

private:
    void ShowData(ChatView& view) override;

    Injected<WebPages> m_webPages;

    HAS_FIELDS(ChatController);
};
