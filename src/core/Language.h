#pragma once

#include "engine/base/Enum.h"

#include <string_view>

// These names stand in the header of the table of texts and in the player's preferences.
ENUM(Language, Afrikaans, Arabic, Basque, Belarusian, Bulgarian, Catalan, Chinese, Czech, Danish, Dutch,
     English, Estonian, Faroese, Finnish, French, German, Greek, Hebrew, Hungarian, Icelandic, Indonesian,
     Italian, Japanese, Korean, Latvian, Lithuanian, Norwegian, Polish, Portuguese, Romanian, Russian,
     SerboCroatian, Slovak, Slovenian, Spanish, Swedish, Thai, Turkish, Ukrainian, Vietnamese,
     ChineseSimplified, ChineseTraditional, Hindi, Unknown)

// "de_AT.UTF-8" is German. Unknown when there is no such language in the list.
Language LanguageOfLocale(std::string_view locale);
// What the player's system speaks.
Language DeviceLanguage();
