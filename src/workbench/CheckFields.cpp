/*
 * Finds fields in the tables that neither code nor formulas mention. The .cpp files under src/data
 * and the .json files under GameData are each joined into one text. The names in each section are
 * then gathered at every depth, and a name passes when it stands in quotes in the code or bare in
 * a formula.
 */
#include "workbench/CheckData.h"

#include <cctype>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <set>
#include <string>

namespace fs = std::filesystem;

namespace {
std::string TextOf(const fs::path& folder, std::string_view ending) {
    std::string text;
    std::error_code error;
    // A folder that can't be opened gives the end iterator here, so the text stays empty.
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder, error)) {
        if (entry.path().extension() != ending) continue;
        std::ifstream file(entry.path(), std::ios::binary);
        text.append(std::istreambuf_iterator<char>(file), {});
    }
    return text;
}

// A name in quotes is a field, one without stands in a formula.
bool IsInFormula(const std::string& name, const std::string& sources) {
    const auto isPartOfName = [](char letter) {
        return letter == '"' || std::isalnum(static_cast<unsigned char>(letter));
    };
    // A hit inside a longer name doesn't end the search: for "cost" in "costs + cost * 2" the
    // first hit is passed over and the second one counts.
    for (size_t at = sources.find(name); at != sources.npos; at = sources.find(name, at + 1))
        if (!isPartOfName(sources[at - 1]) && !isPartOfName(sources[at + name.size()])) return true;
    return false;
}

void Gather(const Json& node, std::set<std::string>& fields) {
    for (const Json& item : node.GetItems()) Gather(item, fields);
    for (const auto& [name, value] : node.GetMembers()) {
        // The name of a campaign is a key that sorts rows, not a field, but what lies below it is
        // still gathered.
        if (!EnumFromName<CampaignType>(name)) fields.insert(name);
        Gather(value, fields);
    }
}
}    // namespace

void CheckFields(const Json& tables, const fs::path& game, DataReport& report) {
    const std::string code = TextOf(game / "src/data", ".cpp"), sources = TextOf(game / "GameData", ".json");
    for (const auto& [section, rows] : tables.GetMembers()) {
        if (section == "eventsData") continue;    // its fields are tables, and named by whoever asks for them
        std::set<std::string> fields;
        Gather(rows, fields);
        for (const std::string& name : fields)
            report.Expect(code.find('"' + name + '"') != code.npos || IsInFormula(name, sources),
                          section.c_str(), name, "nobody reads a field of this name");
    }
}
