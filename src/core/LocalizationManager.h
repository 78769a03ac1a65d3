#pragma once

#include "core/LocalizationLoader.h"
#include "core/TextFormat.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <string>
#include <string_view>
#include <vector>

class GameConstants;
class GameFolders;
class LocalPrefs;
enum class CurrencyType;

// Every text that players read, by its key ("#CURRENCY_COINS"), in the language they chose last, else in that
// of their device, else in English.
class LocalizationManager {
public:
    void Initialize();

    Language CurrentLanguage() const { return m_currentLanguage; }
    void SetNextLanguage();    // the next one of the table, kept for the next start
    bool SetLanguage(Language language, bool isKept = true);    // false if there are no texts in it

    // The text, or the key in square brackets and an error line when it is missing.
    std::string Localize(std::string_view key) const { return Localize(key, m_currentLanguage); }
    std::string Localize(std::string_view key, Language language) const;
    bool TryLocalize(std::string_view key, Language language, std::string& text) const;

    // Fills the places of a text, or of the text under a key: LocalizeAndFormat("#ORDER", {3,
    // "#ITEM_COPPER"}). Arguments that are keys are localized too. A text that can't be filled comes back as
    // it stands.
    std::string LocalizeAndFormat(std::string_view format, const std::vector<TextArgument>& arguments) const;

    // The name of a currency; of those without a name of their own the enumeration's.
    static std::string GetKey(CurrencyType currency);

    void ReplaceSubstringInKeyAcrossLanguages(std::string_view key, std::string_view from,
                                              std::string_view to);

    Event<> onLanguageChanged;
    Event<std::string_view, Language> lookupFailed;

private:
    Language GetLanguage() const;
    const LocalizedTexts* TextsOf(Language language) const;

    Injected<GameFolders> m_folders;
    Injected<LocalPrefs> m_localPrefs;
    Injected<GameConstants> m_gameConstants;
    LocalizationTable m_localizationDB;
    Language m_currentLanguage = Language::English;
};
