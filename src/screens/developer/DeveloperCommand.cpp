/*
 * Keeps the table of developer commands and reads numbers and spans of time from words. Commands
 * enter as bare pointers from their own constructors, so they must live as long as the table is
 * used.
 */
#include "screens/developer/DeveloperCommand.h"

#include "engine/base/ParseNumber.h"

#include <algorithm>

namespace {
template <class T>
std::optional<T> ReadNumber(std::string_view word) {
    if (word.starts_with('+')) word.remove_prefix(1);
    return ParseNumber<T>(word);
}

std::vector<const DeveloperCommand*>& Table() {
    // Made at the first call, so static commands in other .cpp files can enter in whatever order
    // they are constructed.
    static std::vector<const DeveloperCommand*> table;
    return table;
}
}    // namespace

std::optional<int> DeveloperWord<int>::Read(std::string_view word) { return ReadNumber<int>(word); }

std::optional<TimeSpan> DeveloperWord<TimeSpan>::Read(std::string_view word) {
    constexpr std::string_view kUnits = "smhd";
    constexpr double kSeconds[] = {1, 60, 3600, 86400};
    // "-1h" finds unit 2, and -1 * 3600 gives -3600 seconds.
    const size_t unit = word.empty() ? word.npos : kUnits.find(word.back());
    if (unit == word.npos) return std::nullopt;
    const std::optional<double> number = ReadNumber<double>(word.substr(0, word.size() - 1));
    return number ? std::optional(TimeSpan::FromSeconds(*number * kSeconds[unit])) : std::nullopt;
}

void DeveloperCommand::Enter() { Table().push_back(this); }

std::vector<const DeveloperCommand*> DeveloperCommand::All() {
    std::vector<const DeveloperCommand*> all = Table();
    std::ranges::sort(all, {}, &DeveloperCommand::name);
    return all;
}
