#pragma once

#include "presentation/PopupView.h"
#include "presentation/ViewOwner.h"

class WebPages;

// An invitation to where players of other camps talk.
class ChatView : public PopupView {
public:
    Event<> discordButtonClicked;

protected:
    void WireWidgets() override;

private:
    BaseButton* m_discordButton = nullptr;

    HAS_FIELDS(ChatView);
};

// Shows the way to the other players.
class ChatController : public ViewOwner<ChatView> {
public:
    void Initialize() override { Open(); }

private:
    void ShowData(ChatView& view) override;

    Injected<WebPages> m_webPages;

    HAS_FIELDS(ChatController);
};
