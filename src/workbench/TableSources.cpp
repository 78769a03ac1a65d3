/*
 * Reads a JSON file for each section and expands its short notation into the plain rows of one
 * document. Section knows the shape of each section; Expander lays tables out as rows, works out
 * formulas, fills in texts and spreads short forms into numbered fields. Order matters: a formula
 * sees the results of fields before it, and an item must have its price before a row made of it.
 * Each file has its own Expander, so prices stay within a file, while errors of all files gather
 * in one DataErrors.
 */
#include "workbench/TableSources.h"

#include "core/ItemType.h"
#include "workbench/Formula.h"

#include <fmt/core.h>

#include <array>
#include <cmath>
#include <fstream>
#include <map>
#include <sstream>

namespace fs = std::filesystem;

namespace {
constexpr std::array kSections = {"mines",  "items", "managers", "producers", "skills", "beacon",
                                  "colony", "rooms", "tasks",    "tutorial",  "orders", "eventsData"};

// Short forms of numbered fields.
struct Spread {
    // An object under key becomes numbered pairs: "of": {"Coal": 2, "Iron": 1} turns into
    // material1 "Coal", amount1 2, material2 "Iron", amount2 1.
    const char *key, *item, *number;
};
constexpr std::array kSpreads = {Spread{"ores", "ore", "yield"}, Spread{"of", "material", "amount"},
                                 Spread{"cost", "m", "qty"}};

std::string Capitals(std::string text) {
    for (char& letter : text) letter = static_cast<char>(std::toupper(static_cast<unsigned char>(letter)));
    return text;
}

// Its state lives for different spans: m_worth for the whole file, m_counts for one call of Rows,
// m_row and the numbers beside it for one row. m_line points into the source, which has to outlive
// the call.
class Expander {
public:
    Expander(std::string file, DataErrors& errors) : m_file(std::move(file)), m_errors(errors) {}

    // One table, or a list of tables and plain rows.
    Json Rows(const Json& source) {
        Json rows = Json::Array();
        // Counting starts anew in each list, so in orders "nth" begins at 1 again with each
        // chapter. The prices in m_worth stay.
        m_counts.clear();
        if (source.IsObject()) AddTable(source, rows);
        for (const Json& part : source.GetItems()) {
            // For a plain row "row" is the number of finished rows before it. Within a table
            // AddRows counts from 0 again.
            m_place = static_cast<int>(rows.Size());
            if (part.Has("rows"))
                AddTable(part, rows);
            else
                AddRow(part, {}, {}, rows);
        }
        return rows;
    }

    Json Row(const Json& source) {
        Json rows = Json::Array();
        AddRow(source, {}, {}, rows);
        return rows.At(0);
    }

    void Fail(const Json& where, std::string_view message) {
        m_errors.Add(fmt::format("{}, line {}: {}", m_file, where.Line(), message));
    }

private:
    // With campaigns the whole table is written out once for each, and the copies differ in their
    // field campaign: 10 rows for 2 campaigns make 20, the first campaign's before the second's.
    // An empty list of campaigns makes no rows.
    void AddTable(const Json& table, Json& rows) {
        const Json& campaigns = table["campaigns"];
        if (campaigns.IsAbsent()) AddRows(table, table["each"], rows);
        for (const Json& campaign : campaigns.GetItems()) {
            Json each = table["each"];
            each["campaign"] = campaign;
            AddRows(table, each, rows);
        }
    }

    void AddRows(const Json& table, const Json& each, Json& rows) {
        m_place = 0;
        for (const Json& row : table["rows"].GetItems()) {
            AddRow(row, each, table["columns"], rows);
            ++m_place;
        }
    }

    // Builds the row in layers: the shared fields of each, over them the cells by column or the
    // fields by name, then the results of formulas, and last the spread short forms. A later layer
    // replaces an earlier one, and a null in the row takes a shared field away.
    void AddRow(const Json& source, const Json& each, const Json& columns, Json& rows) {
        m_line = &source;
        Json row = each.IsObject() ? each : Json::Object();
        if (source.IsArray()) {
            if (source.Size() > columns.Size()) Fail(source, "the row has more cells than there are columns");
            for (size_t i = 0; i < source.Size(); ++i) Set(row, columns.At(i).ToText(), source.At(i));
        }
        for (const auto& [key, value] : source.GetMembers()) Set(row, key, value);

        const Json& known = row;    // reading it as a constant adds no fields
        // The cost of one piece, for formulas to use as "materials": {"Coal": 2, "Iron": 1} at
        // sell prices of 5 and 12 makes 2 * 5 + 12 = 22. The amounts are read as written, before
        // any formula is worked out.
        m_materials = 0;
        for (const auto& [item, amount] : known["of"].GetMembers())
            m_materials += Worth(known["campaign"].ToText(), item) * amount.ToDouble();
        // Counts from 1 the rows so far that agree in campaign, mod and val1.
        m_nth = ++m_counts[known["campaign"].ToText() + known["mod"].ToText() + known["val1"].ToText()];

        // Plain fields first: formulas may stand before what they use.
        m_row = Json::Object();
        for (const auto& [key, value] : row.GetMembers())
            if (!NeedsWork(value)) m_row[key] = value;
        // Each result goes into m_row at once, so that the formulas of later fields can use it. A
        // formula can't see the result of one that stands further down.
        for (auto& [key, value] : row.GetMembers()) {
            value = Finished(value);
            m_row[key] = value;
        }
        // Spread only after the formulas, which therefore see the fields under their short names,
        // as in the source.
        Json finished = Json::Object();
        for (const auto& [key, value] : row.GetMembers()) Put(finished, key, value);
        // Rows below count with the finished price, after any rounding.
        if (finished.Has("sellPrice"))
            m_worth[{finished["campaign"].ToText(), finished["type"].ToText()}] =
                finished["sellPrice"].ToDouble();
        rows.Add(std::move(finished));
    }

    static void Set(Json& row, const std::string& key, const Json& value) {
        if (value.IsNull())
            row.Remove(key);    // an empty cell takes the field away
        else
            row[key] = value;
    }

    // A short form vanishes under its own key and leaves only its numbered fields, from 1 on in
    // the order of its members. An empty one leaves none.
    void Put(Json& row, const std::string& key, const Json& value) {
        for (const Spread& spread : kSpreads) {
            if (key != spread.key) continue;
            int place = 0;
            for (const auto& [item, number] : value.GetMembers()) {
                ++place;
                row[spread.item + std::to_string(place)] = item;
                row[spread.number + std::to_string(place)] = number;
            }
            return;
        }
        row[key] = value;
    }

    // The blank belongs to the mark: "=5" is plain text, "= 5" a formula. A brace counts anywhere
    // in the text.
    static bool NeedsWork(const Json& value) {
        const std::string_view text = value.TextView();
        return text.starts_with("= ") || text.starts_with("$ ") || text.find('{') != std::string_view::npos ||
               value.Has("levels");
    }

    // Calls itself for the members of objects and for each level, so formulas may stand deep
    // inside. "= " gives a number of six digits, "$ " an amount as text, and other texts get their
    // braces filled. What is neither object nor text stays as it is.
    Json Finished(const Json& value) {
        if (value.Has("levels")) return Levels(value);
        if (value.IsObject()) {
            Json finished = value;
            for (auto& [key, inner] : finished.GetMembers()) inner = Finished(inner);
            return finished;
        }
        const std::string_view text = value.TextView();
        if (text.starts_with("= ")) return KeepDigits(Number(text.substr(2)), 6);
        if (text.starts_with("$ ")) return Amount(Number(text.substr(2)));
        return value.IsText() ? Json(Filled(std::string(text))) : value;
    }

    Json Levels(const Json& source) {
        Json list = Json::Array();
        // Replaces single levels, numbered from 0: {"levels": 3, "is": "= L", "at": {"2": 50}}
        // gives 0, 1, 50.
        const Json& exceptions = source["at"];
        // Counts in the member, because Value reads it there as "L".
        for (m_level = 0; m_level < source["levels"].ToInt(); ++m_level) {
            const Json& exception = exceptions[std::to_string(m_level)];
            list.Add(Finished(exception.IsAbsent() ? source["is"] : exception));
        }
        return list;
    }

    // A failed formula is reported with the line of its row, and the work goes on, so that one run
    // finds further errors.
    double Number(std::string_view formula) {
        const FormulaResult result = WorkOut(formula, [this](std::string_view name) { return Value(name); });
        if (!result) Fail(*m_line, result.error);
        return result.value;
    }

    // The built-in names come first, so a formula can't reach a field that is called "row" or "L".
    // A name that is neither built in nor a field with a number or text has no value.
    std::optional<double> Value(std::string_view name) const {
        if (name == "L") return m_level;
        if (name == "row") return m_place;
        if (name == "nth") return m_nth;
        if (name == "materials") return m_materials;
        if (name == "number")
            return static_cast<int>(
                EnumFromNameIgnoringCase<ItemType>(m_row["type"].TextView()).value_or(ItemType::Undefined));
        if (const Json& field = m_row[name]; field.IsNumber() || field.IsText()) return field.ToDouble();
        return std::nullopt;
    }

    // Three digits; whole below a thousand, but never nothing.
    static Json Amount(double value) {
        // 0.3 becomes 1, 12.6 becomes 13 and 12345 becomes 12300. Zero stays out of the first
        // branch, or it would be raised to 1.
        value = value > 0 && value < 1000 ? std::max(std::round(value), 1.0) : KeepDigits(value, 3);
        // What BigAmount can't parse ends as 0.
        return BigAmount::Parse(fmt::format("{}", value)).value_or(0).ToText();
    }

    std::string Filled(std::string text) {
        // Fills the first brace in each pass and then searches from the front again, until none is
        // left.
        for (size_t begin; (begin = text.find('{')) != std::string::npos;) {
            const size_t end = text.find('}', begin);
            const std::string name = text.substr(begin + 1, end - begin - 1);
            // Fields of the row come first; the names that Value knows, such as "nth", only help
            // out when there is no such text.
            std::string value = std::as_const(m_row)[name].ToText();
            if (value.empty())
                if (const std::optional<double> number = Value(name)) value = fmt::format("{}", *number);
            // Must come before the replacement, which needs a real end: a brace that is never
            // closed is caught here too.
            if (end == std::string::npos || value.empty()) {
                Fail(*m_line, fmt::format("\"{}\" can't be filled in", text));
                return text;
            }
            // A text that starts with # gets its values in capitals: "#ITEM_{type}" with the type
            // "Coal" becomes "#ITEM_COAL".
            text.replace(begin, end + 1 - begin, text.starts_with('#') ? Capitals(value) : value);
        }
        return text;
    }

    // Prices are kept by campaign and item, so an item may cost something else in each campaign. A
    // missing one is reported and counts as 0, which lets the row be finished; the error then
    // keeps PackGameData from writing.
    double Worth(const std::string& campaign, const std::string& item) {
        const auto found = m_worth.find({campaign, item});
        if (found != m_worth.end()) return found->second;
        Fail(*m_line, fmt::format("\"{}\" must stand above what is made of it", item));
        return 0;
    }

    std::string m_file;
    DataErrors& m_errors;
    std::map<std::pair<std::string, std::string>, double> m_worth;    // of the items so far
    std::map<std::string, int> m_counts;

    const Json* m_line = nullptr;    // the row as it was written
    Json m_row;                      // the row as far as it is known
    int m_place = 0, m_nth = 0, m_level = 0;
    double m_materials = 0;
};

// The beacon and the colony are a single row each. Tasks, orders and eventsData are split by
// campaign, and orders once more into chapters, each with its own rows. The other sections are one
// list of rows.
Json Section(const std::string& name, const Json& source, Expander& expander) {
    if (name == "beacon" || name == "colony") return expander.Row(source);
    if (name != "tasks" && name != "orders" && name != "eventsData") return expander.Rows(source);

    Json campaigns = Json::Object();
    for (const auto& [campaign, content] : source.GetMembers()) {
        if (name == "tasks") campaigns[campaign] = expander.Rows(content);
        if (name == "eventsData") campaigns[campaign] = expander.Row(content);
        if (name != "orders") continue;
        campaigns[campaign] = Json::Array();
        for (const Json& chapter : content.GetItems()) campaigns[campaign].Add(expander.Rows(chapter));
    }
    return campaigns;
}
}    // namespace

Json ReadTableSources(const fs::path& folder, DataErrors& errors) {
    Json root = Json::Object();
    for (const std::string name : kSections) {
        const fs::path path = folder / (name + ".json");
        std::ifstream stream(path, std::ios::binary);
        std::stringstream text;
        text << stream.rdbuf();
        const JsonResult read = ReadJson(text.str());
        // Asked before the result of ReadJson, so that a file that can't be opened isn't reported
        // as bad JSON. Either error leaves the section out of the document, and the loop goes on
        // to the next file.
        if (!stream) {
            errors.Add(fmt::format("{}: can't be read", path.string()));
        } else if (!read) {
            errors.Add(fmt::format("{}, {}", path.string(), read.error));
        } else {
            Expander expander(path.string(), errors);
            root[name] = Section(name, read.document, expander);
        }
    }
    return root;
}
