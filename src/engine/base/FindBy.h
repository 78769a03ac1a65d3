#pragma once

#include <algorithm>
#include <iterator>
#include <utility>

// The first of a list whose member has this value, or null: "FindBy(m_rooms, type, &Room::Type)". A list of
// pointers answers with what they point at.
template <class List, class Value, class Member>
auto FindBy(List&& list, const Value& value, Member member) {
    const auto found = std::ranges::find(std::forward<List>(list), value, member);
    const bool isThere = found != std::end(list);
    if constexpr (requires { **found; })
        return isThere ? &**found : nullptr;
    else
        return isThere ? &*found : nullptr;
}
