#pragma once

#include "core/MapObjectID.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"
#include "engine/scene/ObjRef.h"
#include "screens/home/SiteNote.h"

class AudioSystem;
class MapObjectComponent;
struct HomeContext;

// Knows which thing on the map is selected, and what a tap on one does: it is selected and its panel opens; a
// second tap closes both.
class HomeMapSelectionController {
public:
    explicit HomeMapSelectionController(HomeContext& context);

    // The camera stays where it is. Something that isn't on the map clears the selection.
    void SelectMapObject(MapObjectID id);
    bool IsOtherSelected(MapObjectID id) const;    // something, but not this
    void SelectNone() { SelectMapObject(nullptr); }
    void PointOut(MapObjectID id);    // marks it besides, until something is selected

    // Of the built mines, in a round. Without a selected mine: nothing.
    void SelectNextMine() { StepMines(1); }
    void SelectPrevMine() { StepMines(-1); }

    void EnableController();    // taps on the map
    void DisableController() { m_taps.Clear(); }
    bool IsEnabled() const { return !m_taps.Empty(); }

private:
    void SelectMapObject(MapObjectComponent* object);
    void HandleMapObjectClicked(MapObjectComponent& object);
    void HandleSiteClicked(const MapObjectComponent& site);
    void StepMines(int step);

    HomeContext& m_homeContext;
    Injected<AudioSystem> m_audioSystem;
    SiteNote m_siteNote;
    ObjRef<MapObjectComponent> m_selectedMapObject, m_pointedOut;
    Subscriptions m_taps;
};
