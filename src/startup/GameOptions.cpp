/*
 * Turns the command line into a GameOptions. Read walks the arguments once: flags stand alone,
 * other options take the next argument as their value, and small readers parse and check it. The
 * first problem ends the walk with a text in error. How the game is displayed is settled last, as
 * it depends on what else was given.
 */
#include "startup/GameOptions.h"

#include "engine/base/ParseNumber.h"

#include <fmt/format.h>

#include <algorithm>
#include <cstdio>
#include <string_view>

namespace {
template <class T>
bool ReadNumber(std::string_view text, std::optional<T>& number) {
    // A text that doesn't parse also clears what was there before.
    number = ParseNumber<T>(text);
    return number.has_value();
}

bool ReadSeconds(std::string_view text, std::optional<double>& seconds) {
    // Tested in this order, as there is a value to compare only if the parse went well. NaN fails
    // the comparisons too.
    return ReadNumber(text, seconds) && *seconds >= 0 && *seconds < 1e9;
}

bool ReadSize(std::string_view text, std::optional<IVec2>& size) {
    // "540x960" is cut at 3 into 540 and 960. Without an x the width gets the whole text and the
    // height an empty one; the min below keeps substr from starting beyond the end, which would
    // throw.
    const size_t cross = std::min(text.find('x'), text.size());
    std::optional<int> width, height;
    if (!ReadNumber(text.substr(0, cross), width) ||
        !ReadNumber(text.substr(std::min(cross + 1, text.size())), height))
        return false;
    size = IVec2(*width, *height);
    return *width >= 100 && *height >= 100 && *width <= 8192 && *height <= 8192;
}

bool IsTimeZone(const std::string& name) {
    std::error_code error;
    // An absolute name would replace the folder it is joined to, and ".." would lead out of it.
    // With the error code the lookup answers false where it would otherwise throw.
    return !name.empty() && name.find("..") == name.npos && name[0] != '/' &&
           std::filesystem::is_regular_file(std::filesystem::path("/usr/share/zoneinfo") / name, error);
}

// "2026-12-24T09:30" or "2026-12-24 09:30:15" on the player's clock, with a Z behind it by UTC.
bool ReadMoment(std::string text, std::optional<DateTime>& moment) {
    const bool isUtc = text.ends_with('Z');
    if (isUtc) text.pop_back();
    int year, month, day, hour, minute, second = 0, length = 0;
    // %n notes how far the reading got and isn't counted in parts: 5 without seconds, 6 with them.
    // "2026-12-24T09:30" gives length 16; with a lone colon behind it the length is still 16 but
    // the text has 17 characters, so it is refused.
    const int parts = std::sscanf(text.c_str(), "%4d-%2d-%2d%*1[T ]%2d:%2d%n:%2d%n", &year, &month, &day,
                                  &hour, &minute, &length, &second, &length);
    // parts is tested first, because hour and minute have no value if fewer fields were read.
    if (parts < 5 || length != static_cast<int>(text.size()) || hour > 23 || minute > 59 || second > 59)
        return false;
    moment =
        DateTime::FromDate(year, month, day, hour, minute, second, isUtc ? TimeKind::Utc : TimeKind::Local);
    const DateTime::Parts date = moment->GetParts();    // the 30th of February is a day in March
    return year > 1970 && date.year == year && date.month == month && date.day == day;
}
}    // namespace

const char* GameOptions::Help() {
    return R"(copperfang [options]

  --window              as always, but for scripts and pictures it has to be said
  --headless            no window and no picture, but the whole game runs
  --offscreen           draws, and nobody sees it
  --size WxH            of the window or picture, in pixels: 540x960
  --script FILE         plays what is written there, without a window; ends with 1 when something isn't as expected
  --shot FILE.png       takes a picture, without a window, and ends
  --after SECONDS       of the game, until the picture is taken: 5
  --run SECONDS         ends after so much time
  --simulate SECONDS    plays so much game time as fast as it can, then ends
  --link LINK           the link that opened the game
  --user-dir DIR        keeps everything of the player's in this folder
  --time-zone NAME      the player's time zone: Asia/Tokyo
  --now TIME            what the clock shows at the start: 2026-12-24T09:30, with a Z behind it by UTC
  --seed NUMBER         the same number, the same luck
  --help                this text
)";
}

GameOptions GameOptions::Read(std::span<const char* const> arguments) {
    using Display = EngineOptions::Display;
    GameOptions options;
    std::optional<Display> display;
    // The first argument is already read as an option, so the program's name must not be among
    // them.
    for (size_t i = 0; i < arguments.size() && options.error.empty(); ++i) {
        const std::string_view name = arguments[i];
        if (name == "--help") {
            options.wantsHelp = true;
            continue;
        }
        // If several of these are given, the last one wins.
        if (name == "--window" || name == "--headless" || name == "--offscreen") {
            display = name == "--window"     ? Display::Window
                      : name == "--headless" ? Display::None
                                             : Display::Offscreen;
            continue;
        }
        const std::string value = i + 1 < arguments.size() ? arguments[i + 1] : "";
        const auto take = [&](bool isGood, std::string_view wanted) {
            // Steps over the value, so the loop goes on with the next option. The value has been
            // read by then, since arguments are evaluated before the call.
            ++i;
            if (!isGood) options.error = fmt::format("{} needs {}, not \"{}\"", name, wanted, value);
        };
        if (name == "--run") {
            take(ReadSeconds(value, options.runSeconds), "a number of seconds");
        } else if (name == "--simulate") {
            take(ReadSeconds(value, options.simulateSeconds), "a number of seconds");
        } else if (name == "--size") {
            take(ReadSize(value, options.size), "a size such as 540x960");
        } else if (name == "--script") {
            options.script = value;
            take(!value.empty(), "a file");
        } else if (name == "--shot") {
            options.shot = value;
            take(!value.empty(), "a file");
        } else if (name == "--after") {
            std::optional<double> seconds;
            take(ReadSeconds(value, seconds), "a number of seconds");
            options.shotAfter = seconds.value_or(0);
        } else if (name == "--link") {
            options.link = value;
            take(!value.empty(), "a link");
        } else if (name == "--user-dir") {
            options.userFolder = value;
            take(!value.empty(), "a folder");
        } else if (name == "--time-zone") {
            options.timeZone = value;
            take(IsTimeZone(value), "the name of a time zone, such as Asia/Tokyo");
        } else if (name == "--now") {
            take(ReadMoment(value, options.now), "a time such as 2026-12-24T09:30");
        } else if (name == "--seed") {
            take(ReadNumber(value, options.seed), "a whole number");
        } else {
            options.error = fmt::format("there is no option \"{}\"", name);
        }
    }
    // Decided after the loop, so the place of an option among the others doesn't matter. A display
    // that was named outright wins over the one derived here.
    options.display = display.value_or(options.IsPlayedByItself() ? Display::Offscreen : Display::Window);
    return options;
}
