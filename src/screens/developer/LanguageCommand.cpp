/*
 * Enters the command language, which takes the name of a Language in upper or lower case and
 * answers with a reason if SetLanguage returns false.
 */
#include "core/LocalizationManager.h"
#include "screens/developer/DeveloperCommand.h"

static const DeveloperCommand kLanguage("language", "the texts of another language: language German",
                                        [](Services& game, Language language) -> std::string {
                                            const bool isThere =
                                                game.Get<LocalizationManager>().SetLanguage(language);
                                            return isThere ? "" : "there are no texts in it";
                                        });
