#pragma once

#include "engine/base/Services.h"
#include "presentation/EntityController.h"
#include "presentation/ViewTransitionController.h"
#include "screens/developer/DeveloperWord.h"

#include <fmt/core.h>

#include <functional>
#include <span>
#include <string>
#include <string_view>
#include <tuple>
#include <vector>

// A line of the developers' table: what a script or a button of the developer panel says, and what the game
// does then. It enters the table by being there, in the .cpp of whom it concerns:
//
//     void Give(Services& game, CurrencyType type, const BigAmount& amount) {
//         game.Get<InventoryDomainController>().AddCurrency(type, amount);
//     }
//     static const DeveloperCommand kGive("give", "puts so much into the wallet", Give);
//
// The words behind the name become the arguments, of the kinds in DeveloperWord.h; those in a std::optional
// may be left out. What can't be done answers why, as a text. A screen lets itself be opened:
//
//     static const DeveloperCommand kOpenSettings("open Settings", "sounds", OpenScreen<SettingsController>);
//
// or, if it wants to know what about, with a function that makes it and hands it over.
class DeveloperCommand {
public:
    // One word, or two for a family of commands.
    template <class Deed>
    DeveloperCommand(std::string_view name, std::string_view help, Deed deed) : name(name), help(help) {
        Bind(std::function(std::move(deed)));
        Enter();
    }
    DeveloperCommand(const DeveloperCommand&) = delete;

    const std::string_view name, help;
    std::string arguments;    // "CurrencyType amount"

    // With the words behind the name. Answers why it can't be done; "" once it is.
    std::string Run(Services& game, std::span<const std::string> words) const { return m_run(game, words); }

    static std::vector<const DeveloperCommand*> All();    // by name

private:
    template <class Result, class... Arguments>
    void Bind(std::function<Result(Services&, Arguments...)> deed) {
        ((arguments += (arguments.empty() ? "" : " ") + DeveloperWord<std::decay_t<Arguments>>::Name()), ...);
        m_run = [deed = std::move(deed)](Services& game, std::span<const std::string> words) -> std::string {
            if (words.size() > sizeof...(Arguments)) return words[sizeof...(Arguments)] + " is too much";
            std::string problem;
            // In braces they are read from left to right.
            std::tuple<std::decay_t<Arguments>...> values{
                TakeWord<std::decay_t<Arguments>>(words, problem)...};
            if (!problem.empty()) return problem;
            return std::apply(
                [&](auto&... value) -> std::string {
                    if constexpr (std::is_void_v<Result>)
                        return deed(game, value...), "";
                    else
                        return deed(game, value...);
                },
                values);
        };
    }
    void Enter();

    std::function<std::string(Services&, std::span<const std::string>)> m_run;
};

// For screens that need to know nothing.
template <class Screen>
void OpenScreen(Services& game) {
    if constexpr (std::is_base_of_v<Activity, Screen>)
        game.Get<ViewTransitionController>().EnterActivity<Screen>();
    else
        game.Get<EntityControllerFactory>().Create<Screen>()->Initialize();
}
