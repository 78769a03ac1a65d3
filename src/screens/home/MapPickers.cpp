/*
 * Two picking steps with the same course: Start stores the callbacks and begins to wait, a refused
 * pick is reported while the wait goes on, and an accepted one cancels the step before its result
 * goes out. One step waits for a tap on the map. The other opens a mine's panel, finding the mine
 * in the last of the earlier results.
 */
#include "screens/home/MapPickers.h"

#include "scene/map/MapLayout.h"
#include "screens/home/HomeBuildingPanelController.h"
#include "screens/home/HomeContext.h"

namespace {
// Says why not, if there is anything to say.
template <class T>
bool IsValid(const std::unique_ptr<IMapObjectValidator<T>>& validator, const T& value, int mineId,
             const ICustomPicker::InvalidPick& onInvalidPick) {
    std::string reasonKey;
    if (!validator || validator->TryValidate(value, mineId, reasonKey)) return true;
    if (!reasonKey.empty()) onInvalidPick(reasonKey);
    return false;
}
}    // namespace

void MapObjectPicker::Start(std::vector<PickResult>&, InvalidPick onInvalidPick, Complete onComplete) {
    m_onInvalidPick = std::move(onInvalidPick);
    m_onComplete = std::move(onComplete);
    m_taps.Listen(m_homeContext.Map->onMapObjectClicked,
                  [this](MapObjectComponent& object) { HandleMapObjectClicked(object); });
}

void MapObjectPicker::HandleMapObjectClicked(MapObjectComponent& object) {
    const MapObjectID id = object.GetMapObjectID();
    if (!IsValid(m_validator, object, id.id, m_onInvalidPick)) return;
    const Complete onComplete = m_onComplete;    // it may end this picker
    // Listening ends before the callback runs, so a step started from there doesn't share its taps
    // with this one.
    Cancel();
    onComplete(id);
}

void ItemPicker::Start(std::vector<PickResult>& results, InvalidPick onInvalidPick, Complete onComplete) {
    // Only the address is kept: the vector has to outlive the wait.
    m_results = &results;
    m_onInvalidPick = std::move(onInvalidPick);
    m_onComplete = std::move(onComplete);
    // An empty list and a last result of another type both give null, which ends the step without
    // a pick.
    const MapObjectID* mine = results.empty() ? nullptr : std::get_if<MapObjectID>(&results.back());
    if (!mine) return m_onComplete(std::nullopt);
    m_homeContext.BuildingPanelController->ShowMineView(
        mine->id, false,
        [this](int mineId, std::optional<ItemType> item) { HandleItemSelected(mineId, item); });
}

void ItemPicker::HandleItemSelected(int mineId, std::optional<ItemType> item) {
    if (item && !IsValid(m_validator, *item, mineId, m_onInvalidPick)) return;
    const Complete onComplete = m_onComplete;
    // Written before onComplete, so that its receiver finds the item's own mine: with mine 3
    // picked and the player gone on to 5, the entry becomes 5.
    if (item) m_results->back() = MapObjectID{MapObjectType::Mine, mineId};
    Cancel();
    onComplete(item);
}

void ItemPicker::Cancel() { m_homeContext.BuildingPanelController->HidePanel(); }
