#pragma once

// Messages that reach the player while the game is closed. This machine has no service that brings any: the
// log tells what would have been asked of it.
class PushMessagingService {
public:
    void SubscribePushMessaging() const;             // once a run
    void RequestNotificationConsentPopup() const;    // may ask the player
};
