/*
 * Tells whether a bonus applies; matchFunc is asked last, of an object whose kind already fits.
 */
#include "core/StatModifier.h"

bool StatModifier::Condition::IsMatch(const StatTarget* object, ModifiableStat stat) const {
    if (modifiedStat && *modifiedStat != stat) return false;
    if (!target) return true;
    return object && object->Kind() == target && (!matchFunc || matchFunc(*object));
}
