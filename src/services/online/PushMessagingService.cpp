/*
 * Meets each request for push messages with one line in the log, and keeps no state.
 */
#include "services/online/PushMessagingService.h"

#include "engine/base/Log.h"

void PushMessagingService::SubscribePushMessaging() const {
    LogInfo(this, "No push messages on this machine");
}

void PushMessagingService::RequestNotificationConsentPopup() const {
    LogInfo(this, "Notification permission: Failed");
}
