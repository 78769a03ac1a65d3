/*
 * Checks how a table of texts is read, looked up, formatted and switched between languages. The
 * fixture writes a table and a language preference into the user folder, then lets
 * LocalizationManager load both through services taken from the game. Log lines are collected from
 * the start, because what the loader complains about is part of the result.
 */
#include "TestGame.h"
#include "core/Currency.h"
#include "core/LocalPrefs.h"
#include "core/LocalizationManager.h"
#include "engine/base/Log.h"
#include "engine/platform/FileWriter.h"

#include <gtest/gtest.h>

namespace {
// Rows count only with a mark in the first column and a key in the third. The second #A row fills
// just its English cell, so that text is replaced and the other languages keep theirs.
constexpr const char* kTable =
    "mark,note,key,English,Russian,German,Japanese\r\n"
    "x,,#A,\"Hello, {0}\",Privet,\"\"Hallo\"\",A\\nB\r\n"
    ",,#IGNORED,no,no,no,no\r\n"
    "x,note,#CURRENCY_COINS,coins,monety\r\n"
    "x,,,no key,,\r\n"
    "x,,#TWO,{0} and {1},,,,beyond the header\r\n"
    "x,,#A,\"Hello, {0}!\"\r\n";

class Localization : public testing::Test {
protected:
    void Load(std::string_view table, const char* language = "English") {
        game.folders.WriteUserFile("GameData/localization.csv", table);
        game.folders.WriteUserFile("preferences.json", std::string(R"({"language": ")") + language + "\"}");
        // Both folders point to the user's, so the loader finds the table written above. This has
        // to come before the manager is first asked for.
        game.GetServices().AddMaker<GameFolders>([this](Services&) {
            return std::make_unique<GameFolders>(game.folders.User(), game.folders.User());
        });
        game.Get<LocalizationManager>().Initialize();
    }
    LocalizationManager& Texts() { return game.Get<LocalizationManager>(); }

    TestGame game;
    std::vector<std::string> lines;
    // Declared after lines, so the capture is destroyed first and can't write into a dead vector.
    Log::Capture log{[this](LogLevel, std::string_view line) { lines.emplace_back(line); }, true};
};
}    // namespace

TEST_F(Localization, ReadsTheTableAsItsAuthorsWriteIt) {
    Load(kTable);
    // The second #A is the sixth row below the header. The row without a key and the cell beyond
    // the header pass without a word.
    EXPECT_EQ(lines, std::vector<std::string>({"LocalizationLoader: While loading localization: Found "
                                               "dublicated key #A line 6"}));
    EXPECT_EQ(Texts().Localize("#A"), "Hello, {0}!");
    EXPECT_EQ(Texts().Localize("#A", Language::Russian), "Privet");
    EXPECT_EQ(Texts().Localize("#A", Language::German), "Hallo");
    // The two characters \n in a cell become a real line break, and Japanese comes out in bold.
    EXPECT_EQ(Texts().Localize("#A", Language::Japanese), "<b>A\nB</b>");
    // An empty cell gives the key in brackets, not the English text.
    EXPECT_EQ(Texts().Localize("#CURRENCY_COINS", Language::German), "[#CURRENCY_COINS]");
    EXPECT_EQ(Texts().Localize("#IGNORED"), "[#IGNORED]");
    EXPECT_EQ(lines.back(),
              "LocalizationManager: No localization value found when trying to localize #IGNORED");
}

TEST_F(Localization, FillsTextsWithTexts) {
    Load(kTable);
    // An argument that is itself a key is localized before it is filled in.
    EXPECT_EQ(Texts().LocalizeAndFormat("#A", {"#CURRENCY_COINS"}), "Hello, coins!");
    EXPECT_EQ(Texts().LocalizeAndFormat("{0} {1}", {3, LocalizationManager::GetKey(CurrencyType::Coins)}),
              "3 coins");
    // With fewer arguments than places the text stays as it is, rather than half filled.
    EXPECT_EQ(Texts().LocalizeAndFormat("#TWO", {1}), "{0} and {1}");
    EXPECT_EQ(LocalizationManager::GetKey(CurrencyType::AdToken), "AdToken");
}

TEST_F(Localization, StepsThroughTheLanguagesAndRemembers) {
    Load(kTable, "German");
    int told = 0;
    Subscriptions listening;
    listening.Listen(Texts().onLanguageChanged, [&] { ++told; });
    EXPECT_EQ(Texts().CurrentLanguage(), Language::German);
    Texts().SetNextLanguage();
    Texts().SetNextLanguage();
    // Two steps from German pass the end of the table's languages and start again at English.
    EXPECT_EQ(Texts().CurrentLanguage(), Language::English);
    EXPECT_EQ(told, 2);
    game.Get<FileWriter>().Finish();
    EXPECT_NE(game.folders.ReadUserFile("preferences.json")->find("English"), std::string::npos);
}

TEST_F(Localization, FallsBackToEnglish) {
    Load(kTable, "Polish");
    EXPECT_EQ(Texts().CurrentLanguage(), Language::English);
}

TEST_F(Localization, LivesWithoutATable) {
    Load("x,,key,English,Elvish\nx,,#A,Hello,Suilad\n");
    EXPECT_EQ(lines, std::vector<std::string>({"LocalizationLoader: Can't parse language name Elvish"}));
    // One unknown language in the header refuses the whole table, English included; stepping
    // through no languages must still leave English.
    EXPECT_EQ(Texts().Localize("#A"), "[#A]");
    Texts().SetNextLanguage();
    EXPECT_EQ(Texts().CurrentLanguage(), Language::English);
}

TEST(Language, IsTheOneThatTheSystemSpeaks) {
    EXPECT_EQ(LanguageOfLocale("de_AT.UTF-8"), Language::German);
    // For Chinese the region decides too, while de_AT needs only its first part.
    EXPECT_EQ(LanguageOfLocale("zh_TW"), Language::ChineseTraditional);
    EXPECT_EQ(LanguageOfLocale("C.UTF-8"), Language::Unknown);
}
