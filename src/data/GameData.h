#pragma once

#include "core/DataRow.h"
#include "data/GameDataDomainController.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"

#include <string>
#include <string_view>

class GameFolders;

// Reads the game's tables into their store, once, at start-up. A damaged file or a row that can't be right
// ends the read; what stood before it stays stored, but the game can't go on.
class GameData {
public:
    bool PopulateFromFile(const std::string& filePath);     // false: the log and Error() say why
    bool PopulateFrom(const Json& response);                // the root of the document
    const std::string& Error() const { return m_error; }    // "items, row 12 (CopperBar): ..."

private:
    template <class Read>
    bool EachRow(const Json& rows, std::string_view section, Read read);
    template <class Read>
    bool EachCampaign(const Json& section, Read read);
    bool Succeeded();

    bool ReadMines(const Json& root);
    bool ReadItems(const Json& root);
    bool ReadManagers(const Json& root);
    bool ReadProducers(const Json& root);
    bool ReadSkills(const Json& root);
    bool ReadUpgradeSteps(const Json& root);
    bool ReadRooms(const Json& root);
    bool ReadTasks(const Json& root);
    bool ReadTutorial(const Json& root);
    bool ReadOrders(const Json& root);
    bool ReadDailyOrderItems(const Json& root);
    bool ReadEventsData(const Json& root);

    Injected<GameFolders> m_folders;
    Injected<GameDataDomainController> m_gameDataDC;
    Injected<GameVariant> m_variant;
    Injected<TutorialStepDefinition::Factory> m_stepFactory;
    DataErrors m_errors;
    std::string m_error;
};
