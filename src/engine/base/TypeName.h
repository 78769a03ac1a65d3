#pragma once

#include <string_view>

// The name of a class as it stands in the source, without its namespaces' template noise: "StorageView".
template <class T>
constexpr std::string_view TypeName() {
    constexpr std::string_view signature = __PRETTY_FUNCTION__;    // "... [with T = StorageView; ...]"
    constexpr size_t begin = signature.find("T = ") + 4;
    constexpr size_t end = signature.find_first_of(";]", begin);
    return signature.substr(begin, end - begin);
}

// One address a class: cheap to compare and to hash. The class may be incomplete.
using TypeKey = const void*;

template <class T>
struct TypeKeyOf {
    static constexpr char tag = 0;
};

template <class T>
constexpr TypeKey KeyOf() {
    return &TypeKeyOf<T>::tag;
}
