/*
 * Turns the command's name and value pairs into BotOptions, hands them to PlayAsBot and prints the
 * report it gets back. ReadBotOptions runs first, and arguments it refuses end the command as
 * misused before anything is played. The bot's own lines and the summary go to standard output,
 * errors and log lines above Info to standard error. The exit code is 1 for an error, a dead end
 * or a chapter short of --reach, otherwise 0.
 */
#include "engine/base/Log.h"
#include "engine/base/ParseNumber.h"
#include "engine/platform/Folders.h"
#include "workbench/BotRun.h"
#include "workbench/WorkbenchCommand.h"

#include <fmt/core.h>

#include <cmath>

namespace {
// Reads pairs from left to right, so a later one wins over an earlier one. The loop leaves out a
// lone last argument, which the parity check at the end then refuses. After false the options may
// be half filled.
bool ReadBotOptions(std::span<const std::string> arguments, BotOptions& options, int& chapter) {
    // The type of the target decides how the text is parsed. The target keeps its value if the
    // text is no number or is negative.
    const auto number = [](const std::string& text, auto& value) {
        const auto read = ParseNumber<std::remove_reference_t<decltype(value)>>(text);
        if (!read || *read < 0) return false;
        value = *read;
        return true;
    };
    for (size_t i = 0; i + 1 < arguments.size(); i += 2) {
        const std::string &name = arguments[i], &value = arguments[i + 1];
        // Stays false for a name that none of the ifs below knows, which refuses the whole call.
        bool isFine = false;
        if (name == "--campaign") {
            const auto campaign = EnumFromName<CampaignType>(value);
            isFine = campaign && *campaign != CampaignType::Undefined;
            options.campaign = campaign.value_or(CampaignType::Main);
        }
        if (name == "--user-dir") {
            options.userFolder = value;
            isFine = !value.empty();
        }
        // Also sets visits and sellAfter, so the order counts: "--visits 3 --player keen" plays
        // six visits, "--player keen --visits 3" plays three.
        if (name == "--player") {
            isFine = value == "quiet" || value == "keen";
            options.isKeen = value == "keen";
            options.visits = 6;
            options.sellAfter = 48;
        }
        if (name == "--reach") isFine = number(value, chapter);
        if (name == "--hours") isFine = number(value, options.hours);
        if (name == "--seed") isFine = number(value, options.seed);
        if (name == "--visits") isFine = number(value, options.visits);
        if (name == "--sell-after") isFine = number(value, options.sellAfter);
        // Zero passes the shared check for numbers, so the lower limit of 1 is tested here.
        if (name == "--bonus") isFine = number(value, options.bonus) && options.bonus >= 1;
        if (!isFine) return false;
    }
    return arguments.size() % 2 == 0;
}
}    // namespace

// Lets the bot play, and tells when it got where, what it waited for and what it earned. Fails when it met a
// dead end.
static int Bot(std::span<const std::string> arguments) {
    BotOptions options;
    int chapter = 0;    // in which it has to arrive
    if (!ReadBotOptions(arguments, options, chapter)) return WorkbenchCommand::misused;
    // A GameData folder in the working directory goes before the search for the game.
    options.game = std::filesystem::exists("GameData") ? "." : Folders::FindGame("copperfang");
    options.tell = [](const std::string& line) { fmt::print("{}\n", line); };

    // Every boost that ends while nobody plays has its line: thousands in a month.
    const Log::Capture withoutNotes(
        [](LogLevel level, std::string_view line) {
            if (level != LogLevel::Info) fmt::print(stderr, "{}\n", line);
        },
        true);
    const BotReport report = PlayAsBot(options);
    if (!report.error.empty()) {
        fmt::print(stderr, "{}\n", report.error);
        return 1;
    }
    if (report.isStuck) fmt::print("A dead end: nothing left to do or to wait for\n");
    fmt::print("Longest time with nothing to buy in the first two hours: {:.1f} minutes\n",
               report.longestPause / 60);
    fmt::print("Coins: {} earned = {} spent + {} held\n", report.earned.ToText(), report.spent.ToText(),
               report.held.ToText());
    // Days count from 1: a routine that began at 100000 seconds is reported from day 2 on.
    fmt::print(
        "chapter {}, {} mines, {} visits, {} camps sold, {} purchases for shells, {:.1f} hours without "
        "anything new from day {:.0f} on\n",
        report.chapter, report.mines, report.visits, report.sales, report.purchases,
        report.longestRoutine / 3600, 1 + std::floor(report.routineBegan / 86400));
    if (report.chapter < chapter) fmt::print(stderr, "It should have come to chapter {}\n", chapter);
    // The full report is printed even when the run counts as failed. With --reach 15, ending in
    // chapter 14 gives 1.
    return report.isStuck || report.chapter < chapter ? 1 : 0;
}
static const WorkbenchCommand kBotCommand(
    "bot",
    "bot [--player quiet|keen] [--hours 48] [--campaign Main] [--user-dir DIR] [--seed 1]\n"
    "      [--visits 6] [--sell-after 12] [--bonus 1000] [--reach 15]\n"
    "                         plays from a new camp and tells how it went. Both players come six times a\n"
    "                         day and keep a camp for two days; a keen one also uses ads, boosters,\n"
    "                         roulette, season and whatever events offer",
    Bot);
