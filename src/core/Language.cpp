/*
 * Maps locale names to values of Language. The part before the first separator is sought in a
 * fixed table, apart from Chinese, whose two written forms share one code. DeviceLanguage only
 * picks an environment variable and leaves the reading to LanguageOfLocale, so both give Unknown
 * for what is not listed.
 */
#include "core/Language.h"

#include <cstdlib>

namespace {
struct Code {
    std::string_view code;
    Language language;
};
// Codes compare exactly, so "DE" finds nothing. Several may lead to one language: "no", "nb" and
// "nn" are all Norwegian.
constexpr Code kCodes[] = {
    {"af", Language::Afrikaans},     {"ar", Language::Arabic},        {"eu", Language::Basque},
    {"be", Language::Belarusian},    {"bg", Language::Bulgarian},     {"ca", Language::Catalan},
    {"cs", Language::Czech},         {"da", Language::Danish},        {"nl", Language::Dutch},
    {"en", Language::English},       {"et", Language::Estonian},      {"fo", Language::Faroese},
    {"fi", Language::Finnish},       {"fr", Language::French},        {"de", Language::German},
    {"el", Language::Greek},         {"he", Language::Hebrew},        {"iw", Language::Hebrew},
    {"hu", Language::Hungarian},     {"is", Language::Icelandic},     {"id", Language::Indonesian},
    {"it", Language::Italian},       {"ja", Language::Japanese},      {"ko", Language::Korean},
    {"lv", Language::Latvian},       {"lt", Language::Lithuanian},    {"no", Language::Norwegian},
    {"nb", Language::Norwegian},     {"nn", Language::Norwegian},     {"pl", Language::Polish},
    {"pt", Language::Portuguese},    {"ro", Language::Romanian},      {"ru", Language::Russian},
    {"sr", Language::SerboCroatian}, {"hr", Language::SerboCroatian}, {"bs", Language::SerboCroatian},
    {"sk", Language::Slovak},        {"sl", Language::Slovenian},     {"es", Language::Spanish},
    {"sv", Language::Swedish},       {"th", Language::Thai},          {"tr", Language::Turkish},
    {"uk", Language::Ukrainian},     {"vi", Language::Vietnamese},    {"hi", Language::Hindi},
};
}    // namespace

Language LanguageOfLocale(std::string_view locale) {
    // Without a separator the find gives npos, and substr then takes the whole name: "de" stays
    // "de".
    const std::string_view code = locale.substr(0, locale.find_first_of("_-.@"));
    if (code == "zh") {
        // Region and script stand behind the code, so the whole name is searched: "zh_TW" and
        // "zh-Hant" are traditional, plain "zh" is simplified.
        const bool isTraditional = locale.find("TW") != locale.npos || locale.find("HK") != locale.npos ||
                                   locale.find("Hant") != locale.npos;
        return isTraditional ? Language::ChineseTraditional : Language::ChineseSimplified;
    }
    for (const Code& entry : kCodes)
        if (entry.code == code) return entry.language;
    return Language::Unknown;
}

Language DeviceLanguage() {
    // The first variable that isn't empty decides, even if its language is Unknown: LC_ALL=C hides
    // LANG=de_DE.
    for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"})
        if (const char* locale = std::getenv(variable); locale && *locale) return LanguageOfLocale(locale);
    return Language::Unknown;
}
