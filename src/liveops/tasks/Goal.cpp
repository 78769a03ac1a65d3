/*
 * Reads numbers out of a goal's object id and logs the ids that can't be read.
 */
#include "liveops/tasks/Goal.h"

#include "engine/base/Log.h"
#include "engine/base/ParseNumber.h"

// " 10 " gives 10; spaces are trimmed here, tabs are not.
int Goal::ReadNumber(std::string_view text) const {
    while (text.starts_with(' ')) text.remove_prefix(1);
    while (text.ends_with(' ')) text.remove_suffix(1);
    const std::optional<int> number = ParseNumber<int>(text);
    if (!number) ReportObjectId();
    return number.value_or(0);
}

void Goal::ReportObjectId() const { LogError(this, "Can't watch \"{}\"", ObjectId()); }
