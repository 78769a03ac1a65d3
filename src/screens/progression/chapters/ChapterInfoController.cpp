/*
 * Opens the chapter popup, fills it from the factory's data, and tells the caller once it has shut
 * down.
 */
#include "screens/progression/chapters/ChapterInfoController.h"

#include "screens/developer/DeveloperCommand.h"

FIELDS(ChapterInfoController, EntityController)

void ChapterInfoController::Initialize(Done onComplete) {
    m_onComplete = std::move(onComplete);
    Open();
}

void ChapterInfoController::Shutdown() {
    ViewOwner::Shutdown();
    // Emptied before the call, so a second Shutdown finds nothing to call.
    if (const Done onComplete = std::exchange(m_onComplete, nullptr)) onComplete();
}

static const DeveloperCommand kOpenChapterInfo(
    "open ChapterInfo", "what the chapter brings", [](Services& game) {
        game.Get<EntityControllerFactory>().Create<ChapterInfoController>()->Initialize(nullptr);
    });
