#include "core/GameFolders.h"
#include "core/TimeProvider.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "liveops/shop/ShopDomainController.h"
#include "screens/developer/DeveloperCommand.h"

#include <algorithm>
#include <sstream>

// A script keeps books, over days and restarts: since the last line of the kind in the same campaign, the
// wallet has changed by what the line says, and by nothing else.
//
//     account                               nothing has changed
//     account Premium+25,SpinToken-5        so much more, so much less
//     account ValorToken+                   more, whatever it is
//     account any                           something, as luck has it
//     account Shells-4,Premium+375          shells are counted as well
//
// The first line in a campaign only opens the book.

namespace {
constexpr const char* kBook = "account.json";    // beside the player's files

constexpr const char* kShells = "Shells";

struct Change {
    std::string name;    // of the currency
    BigAmount before, now;

    std::string Text() const { return (now < before ? "" : "+") + (now - before).ToText(); }
};

// What a line expects: "Premium+25".
struct Entry {
    std::string name;                     // none: whatever luck has chosen
    std::optional<BigAmount> quantity;    // none: any
    bool isMore = true;

    static std::optional<Entry> Read(std::string_view word) {
        if (word == "any") return Entry();
        const size_t sign = word.find_first_of("+-");
        if (sign == word.npos) return std::nullopt;
        const std::string_view quantity = word.substr(sign + 1);
        const auto type = EnumFromNameIgnoringCase<CurrencyType>(word.substr(0, sign));
        const Entry entry{type ? EnumName(*type) : kShells, BigAmount::Parse(quantity), word[sign] == '+'};
        const bool isKnown = type || word.substr(0, sign) == kShells;
        return isKnown && (entry.quantity || quantity.empty()) ? std::optional(entry) : std::nullopt;
    }
    bool Explains(const Change& change) const {
        if (name.empty()) return change.before != change.now;
        if (name != change.name) return false;
        if (!quantity) return isMore ? change.before < change.now : change.now < change.before;
        return (isMore ? change.before + *quantity : change.before - *quantity) == change.now;
    }
};

// Of everything that the wallet may hold. Writes down what it holds now.
std::vector<Change> TakeStock(Services& game, const std::string& place) {
    const auto& folders = game.Get<GameFolders>();
    Json book = ReadJson(folders.ReadUserFile(kBook).value_or("{}")).document;
    const Json last = std::as_const(book)[place];
    Json& page = book[place] = Json::Object();
    std::vector<Change> changes;
    const auto count = [&](const std::string& name, const BigAmount& held) {
        const std::string now = held.ToText(), before = last.IsAbsent() ? now : last[name].ToText();
        changes.push_back({name, BigAmount::Parse(before).value_or(0), BigAmount::Parse(now).value_or(0)});
        page[name] = now;
    };
    for (size_t i = 1; i < EnumCount<CurrencyType>(); ++i) {
        const auto type = static_cast<CurrencyType>(i);
        count(EnumName(type), game.Get<InventoryDomainController>().GetCurrencyQuantity(type));
    }
    count(kShells, game.Get<ShopDomainController>().Pouch().Shells());
    folders.WriteUserFile(kBook, WriteJson(book, true));
    return changes;
}

std::string CheckAccount(Services& game, const std::optional<std::string>& expected) {
    std::vector<Entry> entries;
    std::istringstream words(expected.value_or(""));
    for (std::string word; std::getline(words, word, ',');) {
        const std::optional<Entry> entry = Entry::Read(word);
        if (!entry) return word + " is no change, like Premium+25";
        entries.push_back(*entry);
    }

    const std::string place = EnumName(game.Get<CampaignDomainController>().CurrentCampaignType());
    const std::vector<Change> changes = TakeStock(game, place);
    const DateTime::Parts now = game.Get<TimeProvider>().ClientUTCTime().GetParts();
    std::string account = fmt::format("{}-{:02}-{:02} {:02}:{:02} {}:", now.year, now.month, now.day,
                                      now.hour, now.minute, place);
    std::string wrong;
    for (const Change& change : changes) {
        const bool hasChanged = change.now != change.before;
        if (change.now != 0 || hasChanged) account += " " + change.name + " " + change.now.ToIdleString();
        if (!hasChanged) continue;
        account += " (" + change.Text() + ")";
        if (std::ranges::none_of(entries, [&](const Entry& entry) { return entry.Explains(change); }))
            wrong += " " + change.name + change.Text();
    }
    for (const Entry& entry : entries)
        if (std::ranges::none_of(changes, [&](const Change& change) { return entry.Explains(change); }))
            wrong += entry.name.empty() ? " not at all" : fmt::format(" no {} as expected", entry.name);
    Log::Write(LogLevel::Info, "account", account);
    return wrong.empty() ? "" : "the wallet has changed otherwise:" + wrong;
}

const DeveloperCommand kAccount("account",
                                "fails unless the wallet has changed like that: Premium+25,ValorToken+",
                                CheckAccount);
}    // namespace
