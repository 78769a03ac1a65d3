#pragma once

#include "engine/base/Json.h"

#include <string>
#include <vector>

// What a shared part is given, and what a repeated node counts: "{look}", "row {i}", "{i*216+20}".
class NodeArguments {
public:
    void Set(std::string name, Json value);    // replaces one of the same name
    const Json* Find(std::string_view name) const;

    // The value with all braces filled in. A text that is nothing but one pair of braces becomes the argument
    // itself, whatever its kind. Braces around a number ("{0}") belong to the text. The first fault, if any,
    // goes to error.
    Json FillIn(const Json& value, std::string& error) const;

private:
    Json FillInText(std::string_view text, std::string& error) const;
    std::vector<std::pair<std::string, Json>> m_values;
};
