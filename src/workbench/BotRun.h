#pragma once

#include "core/BigAmount.h"
#include "core/CampaignType.h"

#include <cstdint>
#include <filesystem>
#include <functional>
#include <map>
#include <string>
#include <vector>

struct BotOptions {
    std::filesystem::path game;    // its folder
    // Of a camp to play on, and to save in the end; empty: a new one, for nothing.
    std::filesystem::path userFolder;
    CampaignType campaign = CampaignType::Main;
    double hours = 48;
    uint64_t seed = 1;
    int visits = 0;           // a day, of ten minutes each; 0: never leaves
    bool isKeen = false;      // uses ads, boosters, roulette, season and what events offer
    double sellAfter = 12;    // hours that a camp is kept at the least
    double bonus = 1;         // income of a long-time player, in newcomers' incomes
    std::function<void(const std::string& line)> tell;    // the story as it goes; may be empty
};

struct BotReport {
    std::string error;    // why the game couldn't start
    int chapter = 0, mines = 0, visits = 0, sales = 0;
    int purchases = 0;                       // for shells
    BigAmount earned, spent, held;           // Coins; those left in a sold camp count as spent
    std::map<int, double> chapterBegan{};    // seconds since the start
    double longestPause = 0;                 // seconds with nothing to buy, in the first two hours
    double longestRoutine = 0;               // seconds without anything that was never there before
    double routineBegan = 0;                 // when that was
    std::vector<BigAmount> worth{};          // of each camp after its first 12 hours
    bool isStuck = false;                    // a dead end
};

// Plays a campaign from its first minute, without a window and as fast as the machine can.
BotReport PlayAsBot(const BotOptions& options);
