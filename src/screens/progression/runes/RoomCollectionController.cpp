/*
 * Opens the collection of runes: plays the sound, then fills the view once from the factory.
 * Nothing here listens for later changes.
 */
#include "screens/progression/runes/RoomCollectionController.h"

#include "screens/developer/DeveloperCommand.h"

FIELDS(RoomCollectionController, EntityController)

void RoomCollectionController::ShowData(RoomCollectionView& view) {
    m_audioSystem->PostEvent(AudioEvent::UI_ROOMS_OPENED);
    view.SetViewData(m_roomViewRenderDataFactory->Create());
}

static const DeveloperCommand kOpenRuneCollection("open RuneCollection", "all runes",
                                                  OpenScreen<RoomCollectionController>);
