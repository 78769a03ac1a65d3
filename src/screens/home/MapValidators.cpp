/*
 * Checks whether a picked object or item will do, and leaves a text key for the refusals that can
 * be explained. The checks that depend on a mine also ask whether a skill has changed it already.
 */
#include "screens/home/MapValidators.h"

#include "economy/mines/MineDomainController.h"
#include "progression/trees/TreeDomainController.h"
#include "scene/map/MapObjectComponent.h"

#include <algorithm>

namespace {
constexpr const char* kOnlyMines = "#SKILLTREE_ONLY_MINES_SELECTED";
constexpr const char* kAlreadyModified = "#SKILLTREE_ALREADY_MODIFIED_LONG";

bool Refuse(std::string& reasonKey, const char* reason) {
    // Returning false lets a check read "condition || Refuse(...)": the key is written only if the
    // condition fails.
    reasonKey = reason;
    return false;
}

bool Has(const MapObjectComponent& object, MapObjectType type, std::string& reasonKey) {
    // Leaves reasonKey untouched, so the picker, which passes in an empty one, stays silent.
    if (!object.IsSelectable()) return false;
    return object.GetMapObjectID().type == type || Refuse(reasonKey, kOnlyMines);
}
}    // namespace

bool TypeValidator::TryValidate(const MapObjectComponent& object, int, std::string& reasonKey) const {
    return Has(object, m_requiredType, reasonKey);
}

bool MineModValidator::TryValidate(const MapObjectComponent& object, int mineId,
                                   std::string& reasonKey) const {
    // The type comes first, so mineId is looked up only once the object is known to be a mine.
    if (!Has(object, MapObjectType::Mine, reasonKey)) return false;
    return !m_skillTreeDC.IsMineModified(mineId) || Refuse(reasonKey, kAlreadyModified);
}

bool RemoveItemValidator::TryValidate(const ItemType&, int mineId, std::string& reasonKey) const {
    if (m_skillTreeDC.IsMineModified(mineId)) return Refuse(reasonKey, kAlreadyModified);
    const Mine* mine = m_mineDC.GetMine(mineId);
    // With one item left the answer is no, with two it is yes. A mine that isn't found passes.
    const bool isLastOre = mine && mine->MinableItems().size() == 1;
    return !isLastOre || Refuse(reasonKey, "#SKILLTREE_MINE_ONLY_ONE_ORE");
}

bool ReplaceItemValidator::TryValidate(const ItemType& item, int mineId, std::string& reasonKey) const {
    if (m_skillTreeDC.IsMineModified(mineId)) return Refuse(reasonKey, kAlreadyModified);
    return std::ranges::count(m_validTypes, item) > 0 || Refuse(reasonKey, "#SKILLTREE_COULD_NOT_CONVERT");
}
