/*
 * Holds the texts of all languages and looks them up by key. Initialize comes first: it loads the
 * table and then chooses the current language, and until then every lookup fails. Each lookup goes
 * through TextsOf, so a language is usable only if the table has it. The ways to change the
 * language meet in SetLanguage, which stores the choice and tells the listeners.
 */
#include "core/LocalizationManager.h"

#include "core/Currency.h"
#include "core/GameConstants.h"
#include "core/GameFolders.h"
#include "core/LocalPrefs.h"
#include "engine/base/Log.h"

#include <algorithm>

namespace {
constexpr const char* kLanguagePreference = "language";
}

void LocalizationManager::Initialize() {
    constexpr const char* kFile = "GameData/localization";
    if (const std::optional<std::string> file = m_folders->ReadGameFile(std::string(kFile) + ".csv"))
        LocalizationLoader().Load(*file, m_localizationDB);
    else
        LogError(this, "No localization file named {} found in Resources folder", kFile);
    // Must follow the load, since GetLanguage accepts only a language that is in the table. The
    // choice isn't stored, so without a preference the device is asked again at the next start.
    m_currentLanguage = GetLanguage();
}

Language LocalizationManager::GetLanguage() const {
    // The device counts only where no valid preference is stored. If it gives Unknown, the table
    // has no such texts and the fallback holds.
    const Language wanted = m_localPrefs->GetEnum(kLanguagePreference, DeviceLanguage());
    return TextsOf(wanted) ? wanted : m_gameConstants->FallbackLanguage;
}

const LocalizedTexts* LocalizationManager::TextsOf(Language language) const {
    const auto found = std::ranges::find(m_localizationDB, language, &LocalizationTable::value_type::first);
    return found == m_localizationDB.end() ? nullptr : &found->second;
}

void LocalizationManager::SetNextLanguage() {
    if (m_localizationDB.empty()) return;
    // Steps from the last language to the first. A current language that isn't in the table leads
    // to the first as well.
    auto next = std::ranges::find(m_localizationDB, m_currentLanguage, &LocalizationTable::value_type::first);
    if (next != m_localizationDB.end()) ++next;
    if (next == m_localizationDB.end()) next = m_localizationDB.begin();
    SetLanguage(next->first);
}

bool LocalizationManager::SetLanguage(Language language, bool isKept) {
    // A refused language leaves the current one, the preference and the listeners untouched.
    if (!TextsOf(language)) return false;
    m_currentLanguage = language;
    if (isKept) m_localPrefs->SetEnum(kLanguagePreference, language, true);
    // Raised last, so that listeners who fetch their texts again already get the new language.
    onLanguageChanged.Raise();
    return true;
}

bool LocalizationManager::TryLocalize(std::string_view key, Language language, std::string& text) const {
    const LocalizedTexts* texts = TextsOf(language);
    // The empty iterator only fills the place: without texts the next line stops before comparing
    // it.
    const auto found = texts ? texts->find(key) : LocalizedTexts::const_iterator();
    const bool isThere = texts && found != texts->end();
    // The text is set on failure too, so a caller who ignores the result shows "[#ORDER]".
    text = isThere ? found->second : "[" + std::string(key) + "]";
    return isThere;
}

std::string LocalizationManager::Localize(std::string_view key, Language language) const {
    std::string text;
    if (!TryLocalize(key, language, text)) {
        LogError(this, "No localization value found when trying to localize {}", key);
        lookupFailed.Raise(key, language);
    }
    return text;
}

std::string LocalizationManager::LocalizeAndFormat(std::string_view format,
                                                   const std::vector<TextArgument>& arguments) const {
    const std::string text = format.starts_with('#') ? Localize(format) : std::string(format);
    // A copy, because the caller's arguments are const. In {3, "#ITEM_COPPER"} the number stays
    // and only the key is replaced by its text.
    std::vector<TextArgument> localized = arguments;
    for (TextArgument& argument : localized)
        if (const std::string* key = argument.Text(); key && key->starts_with('#')) argument = Localize(*key);
    // If filling fails, the localized text comes back with its places unfilled.
    return FormatText(text, localized).value_or(text);
}

std::string LocalizationManager::GetKey(CurrencyType currency) {
    switch (currency) {
        case CurrencyType::Coins:
            return "#CURRENCY_COINS";
        case CurrencyType::Premium:
            return "#CURRENCY_GEMS";
        case CurrencyType::Prestige:
            return "#CURRENCY_EXP";
        case CurrencyType::ValorToken:
            return "#CURRENCY_VALOR";
        case CurrencyType::SpinToken:
            return "#CURRENCY_SPINTOKEN";
        case CurrencyType::ScienceToken:
            return "#CURRENCY_KNOWHOW";
        case CurrencyType::OrcBooster:
            return "#BOOSTERS_ORC_BOOST";
        case CurrencyType::RefineryBooster:
            return "#BOOSTERS_REFINERY_BOOST";
        case CurrencyType::ProductionBooster:
            return "#BOOSTERS_PRODUCTION_BOOST";
        default:
            // Such a name doesn't begin with '#', so LocalizeAndFormat takes it as plain text.
            return EnumName(currency);
    }
}

void LocalizationManager::ReplaceSubstringInKeyAcrossLanguages(std::string_view key, std::string_view from,
                                                               std::string_view to) {
    // An empty text is found at every place, and the loop below would never end.
    if (from.empty()) return;
    for (auto& [language, texts] : m_localizationDB) {
        const auto found = texts.find(key);
        if (found == texts.end()) continue;
        std::string& text = found->second;
        // The search goes on behind the replacement. Replacing "a" by "aa" would otherwise find
        // its own result for ever.
        for (size_t at = text.find(from); at != text.npos; at = text.find(from, at + to.size()))
            text.replace(at, from.size(), to);
    }
}
