/*
 * Turns a line, or words already split, into a run of a developer command. Find picks the command
 * from the table, and the words behind its name go to Run, whose answer is passed back: empty once
 * it is done, else the reason why not. The help command is entered here as well and writes its
 * list to the log.
 */
#include "screens/developer/DeveloperCommands.h"

#include "engine/base/Log.h"
#include "screens/developer/DeveloperCommand.h"

#include <algorithm>
#include <sstream>

namespace {
std::string_view FirstWord(std::string_view name) { return name.substr(0, name.find(' ')); }

// "open Ad" where there is such a command, else "open".
const DeveloperCommand* Find(const std::vector<std::string>& words) {
    const DeveloperCommand* found = nullptr;
    for (const DeveloperCommand* command : DeveloperCommand::All()) {
        // A name of two words wins at once, while one of a single word is only remembered: "give
        // everything 5" must not end up as "give" with the argument "everything".
        if (words.size() > 1 && command->name == words[0] + " " + words[1]) return command;
        if (command->name == words[0]) found = command;
    }
    return found;
}

// Splits at whitespace and knows no quotes, so an argument can't contain a space.
std::vector<std::string> Split(std::string_view line) {
    std::istringstream stream{std::string(line)};
    return {std::istream_iterator<std::string>(stream), {}};
}

std::string Describe(const DeveloperCommand& command) {
    return fmt::format("{}{}{}: {}", command.name, command.arguments.empty() ? "" : " ", command.arguments,
                       command.help);
}

const DeveloperCommand kHelp("help", "lists all commands, or those that begin so",
                             [](Services&, const std::optional<std::string>& beginning) {
                                 for (const DeveloperCommand* command : DeveloperCommand::All())
                                     if (command->name.starts_with(beginning.value_or("")))
                                         Log::Write(LogLevel::Info, "help", Describe(*command));
                             });
}    // namespace

// Compares first words only: "open" is known because of "open Ad", though Take may still refuse
// what follows it.
bool DeveloperCommands::Knows(std::string_view command) const {
    return std::ranges::any_of(DeveloperCommand::All(), [&](const DeveloperCommand* known) {
        return FirstWord(known->name) == command;
    });
}

std::string DeveloperCommands::Take(const std::vector<std::string>& words) {
    if (words.empty()) return "nothing is said";
    if (const DeveloperCommand* command = Find(words))
        return command->Run(m_services, std::span(words).subspan(command->name == words[0] ? 1 : 2));
    // Names the rest of the family. A command named by the first word alone would have been found
    // above, so each name listed here has a second word to cut out.
    std::string known;
    for (const DeveloperCommand* command : DeveloperCommand::All())
        if (FirstWord(command->name) == words[0])
            known += (known.empty() ? "" : ", ") + std::string(command->name.substr(words[0].size() + 1));
    return known.empty() ? "no such command" : "there is no such thing; there are " + known;
}

std::string DeveloperCommands::Take(std::string_view line) { return Take(Split(line)); }
bool DeveloperCommands::Has(std::string_view line) const { return Find(Split(line)); }
