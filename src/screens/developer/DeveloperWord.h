/*
 * Translates the words behind a developer command into typed arguments. Each DeveloperWord gives a
 * Name, shown in help and in complaints, and those for plain types a Read that answers nullopt for
 * a word that doesn't fit. TakeWord walks through the words, calls Read and notes the first
 * problem.
 */
#pragma once

#include "core/BigAmount.h"
#include "core/DateTime.h"
#include "engine/base/Enum.h"
#include "engine/base/TypeName.h"

#include <optional>
#include <span>
#include <string>
#include <string_view>

// How a word behind a developer command becomes an argument: none if it is no such thing. Specialise it
// beside a type of your own.
template <class T>
struct DeveloperWord;

// Takes any word, so a command that asks for a name has to check it itself.
template <>
struct DeveloperWord<std::string> {
    static std::string Name() { return "name"; }
    static std::optional<std::string> Read(std::string_view word) { return std::string(word); }
};
template <>
struct DeveloperWord<int> {
    static std::string Name() { return "number"; }
    static std::optional<int> Read(std::string_view word);
};
template <>
struct DeveloperWord<BigAmount> {    // 100, 1e104
    static std::string Name() { return "amount"; }
    static std::optional<BigAmount> Read(std::string_view word) { return BigAmount::Parse(word); }
};
template <>
struct DeveloperWord<TimeSpan> {    // +2d, -1h, 30m, 5s
    static std::string Name() { return "time"; }
    static std::optional<TimeSpan> Read(std::string_view word);
};
// Covers each NamedEnum, so a new enum of that kind needs no specialisation of its own.
template <NamedEnum T>
struct DeveloperWord<T> {    // "tribe_menu" will do
    static std::string Name() { return std::string(TypeName<T>()); }
    static std::optional<T> Read(std::string_view word) { return EnumFromNameIgnoringCase<T>(word); }
};
// Has no Read, because TakeWord unwraps the optional and reads the inner type. The brackets show
// in help that the word may be left out.
template <class T>
struct DeveloperWord<std::optional<T>> {
    static std::string Name() { return "[" + DeveloperWord<T>::Name() + "]"; }
};

// The next of the words. The first problem stays.
template <class T>
T TakeWord(std::span<const std::string>& words, std::string& problem) {
    constexpr bool isOptional = requires(T value) { value.has_value(); };
    if constexpr (isOptional) {
        // Only a missing word is forgiven. One that is there but doesn't fit is a problem, as for
        // a required argument.
        if (words.empty()) return std::nullopt;
        return TakeWord<typename T::value_type>(words, problem);
    } else {
        if (words.empty()) {
            if (problem.empty()) problem = DeveloperWord<T>::Name() + " is missing";
            // Merely fills the place: the caller must look at the problem before it uses the
            // value.
            return T();
        }
        const std::string& word = words.front();
        // The word is used up even if it can't be read, so the arguments after it still meet their
        // own words.
        words = words.subspan(1);
        std::optional<T> value = DeveloperWord<T>::Read(word);
        if (value) return *std::move(value);
        if (problem.empty()) {
            problem = word + " is no " + DeveloperWord<T>::Name();
            if constexpr (NamedEnum<T>) problem += ": " + std::string(EnumText(T()));
        }
        return T();
    }
}
