/*
 * Declares the owner of the rune collection. Initialize opens the view, and ShowData fills it with
 * data made by the injected factory.
 */
#pragma once

#include "presentation/ViewOwner.h"
#include "screens/progression/runes/RoomRenderData.h"
#include "screens/progression/runes/RoomView.h"

// All runes, to look at.
class RoomCollectionController : public ViewOwner<RoomCollectionView> {
public:
    void Initialize() override { Open(); }

private:
    void ShowData(RoomCollectionView& view) override;

    Injected<AudioSystem> m_audioSystem;
    Injected<RoomViewRenderData::Factory> m_roomViewRenderDataFactory;

    HAS_FIELDS(RoomCollectionController);
};
