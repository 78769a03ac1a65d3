#pragma once

#include "presentation/PopupView.h"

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
