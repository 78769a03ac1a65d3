#pragma once

#include <string>
#include <string_view>
#include <vector>

// What a script can do beyond touching and looking: the steps that only the game knows.
class ScriptSteps {
public:
    virtual ~ScriptSteps() = default;

    virtual bool Knows(std::string_view command) const = 0;
    // The words of a line, the command first. Answers why it can't be done; "" once it is.
    virtual std::string Take(const std::vector<std::string>& words) = 0;
};
