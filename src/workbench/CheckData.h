#pragma once

#include "core/CampaignType.h"
#include "core/DataRow.h"

#include <array>
#include <filesystem>
#include <string>

class GameDataDomainController;

inline constexpr std::array kCampaigns = {CampaignType::Main, CampaignType::Desert, CampaignType::Rocks,
                                          CampaignType::Cliffs};

// Proves what a program can prove of the game's tables: that they can be read, that nobody gets stuck, that
// every number is one the rules can work with, and that every text and picture they name is there.
void CheckGameData(const std::filesystem::path& folder, DataErrors& errors);
void CheckGameData(const Json& tables, const std::filesystem::path& folder, DataErrors& errors);

// What is wrong with one thing of one table: "GameData/items.json, Main CopperBar: ...".
class DataReport {
public:
    explicit DataReport(DataErrors& errors) : m_errors(errors) {}

    template <class Name>
    void Expect(bool isTrue, const char* section, const Name& name, std::string_view otherwise) {
        if (!isTrue) Add(section, name, otherwise);
    }
    void Add(const char* section, const std::string& name, std::string_view message);

private:
    DataErrors& m_errors;
};

// A field that nobody reads is misspelt: neither the code that reads the tables names it, nor a formula.
void CheckFields(const Json& tables, const std::filesystem::path& game, DataReport& report);

// The other parts of CheckGameData, each over the tables as the game has read them.
void CheckEconomy(const GameDataDomainController& data, DataReport& report);
void CheckPurchases(const GameDataDomainController& data, DataReport& report);
void CheckProgress(const GameDataDomainController& data, DataReport& report);
void CheckEvents(const GameDataDomainController& data, DataReport& report);
void CheckPictures(const GameDataDomainController& data, const std::filesystem::path& assets,
                   DataErrors& errors);
void CheckTexts(const GameDataDomainController& data, const std::filesystem::path& folder,
                DataErrors& errors);
