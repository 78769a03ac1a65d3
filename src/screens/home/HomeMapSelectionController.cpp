/*
 * Keeps the selection on the map and turns taps into changes of selection and calls to the
 * building panels. Two references are held apart: the selected object, and one that is merely
 * pointed out until the next selection. Both use the same SetSelected mark. Taps arrive through
 * m_taps alone, so clearing it disables them while selecting from code goes on working.
 */
#include "screens/home/HomeMapSelectionController.h"

#include "presentation/sound/AudioSystem.h"
#include "scene/map/MapLayout.h"
#include "screens/home/HomeBuildingPanelController.h"
#include "screens/home/HomeContext.h"
#include "screens/home/HomeMapController.h"

#include <algorithm>

HomeMapSelectionController::HomeMapSelectionController(HomeContext& context) : m_homeContext(context) {
    EnableController();
}

void HomeMapSelectionController::EnableController() {
    // Cleared first, so that enabling twice doesn't handle a tap twice.
    m_taps.Clear();
    m_taps.Listen(m_homeContext.Map->onMapObjectClicked,
                  [this](MapObjectComponent& object) { HandleMapObjectClicked(object); });
    m_taps.Listen(m_homeContext.Map->onSiteClicked,
                  [this](MapObjectComponent& site) { HandleSiteClicked(site); });
}

void HomeMapSelectionController::SelectMapObject(MapObjectID id) {
    SelectMapObject(m_homeContext.Map->GetMapObject(id));
}

bool HomeMapSelectionController::IsOtherSelected(MapObjectID id) const {
    return m_selectedMapObject && m_selectedMapObject->GetMapObjectID() != id;
}

void HomeMapSelectionController::PointOut(MapObjectID id) {
    // Only one object is pointed out at a time; an id that isn't on the map just removes the old
    // mark.
    if (m_pointedOut) m_pointedOut->SetSelected(false);
    m_pointedOut = m_homeContext.Map->GetMapObject(id);
    if (m_pointedOut) m_pointedOut->SetSelected(true);
}

void HomeMapSelectionController::SelectMapObject(MapObjectComponent* object) {
    if (m_pointedOut) m_pointedOut->SetSelected(false);
    m_pointedOut = nullptr;
    // Nothing changes when the object is already selected, or when nothing is selected and nothing
    // shall be. So no deselect sound is heard then.
    if (object == m_selectedMapObject.get()) return;
    if (m_selectedMapObject) {
        m_audioSystem->PostEvent(AudioEvent::MAP_OBJECT_DESELECT);
        m_selectedMapObject->SetSelected(false);
    }
    m_selectedMapObject = object;
    if (object) object->SetSelected(true);
}

void HomeMapSelectionController::HandleMapObjectClicked(MapObjectComponent& object) {
    using enum MapObjectSelectionClickMode;
    HomeBuildingPanelController& panels = *m_homeContext.BuildingPanelController;
    const bool isSelected = &object == m_selectedMapObject.get();
    // A second tap on the selected object ends here with the panel hidden. A ClearSelection object
    // also clears and hides, but its tap is still passed on to the panels below. With a mode that
    // is neither this nor Select, the selection stays and the panels alone are told.
    if (isSelected || object.ClickMode() == ClearSelection) {
        SelectNone();
        panels.HidePanel();
        if (isSelected) return;
    } else if (object.ClickMode() == Select) {
        m_audioSystem->PostEvent(AudioEvent::MAP_OBJECT_SELECTED);
        SelectMapObject(&object);
    }
    panels.HandleMapObjectClicked(object.GetMapObjectID());
}

// Else a site is like the ground round it.
void HomeMapSelectionController::HandleSiteClicked(const MapObjectComponent& site) {
    SelectNone();
    m_homeContext.BuildingPanelController->HidePanel();
    m_siteNote.Show(site.GetMapObjectID());
}

void HomeMapSelectionController::StepMines(int step) {
    if (!m_selectedMapObject || m_selectedMapObject->GetMapObjectID().type != MapObjectType::Mine) return;
    const std::vector<int> mines = m_homeContext.MapController->GetUnlockedMinesIds();
    const auto count = static_cast<int>(mines.size());
    const auto selected = std::ranges::find(mines, m_selectedMapObject->GetMapObjectID().id);
    // The selected mine may be absent from the list of built ones; then there is no position to
    // step from.
    if (selected == mines.end()) return;
    // Adding count keeps the sum from going negative, since % would keep the sign. Of 3 mines, a
    // step of -1 from index 0 gives (0 - 1 + 3) % 3 = 2, the last; a step of 1 from index 2 gives
    // 0.
    const int next = (static_cast<int>(selected - mines.begin()) + step + count) % count;
    m_homeContext.BuildingPanelController->ShowPanel({MapObjectType::Mine, mines[next]}, false);
}
