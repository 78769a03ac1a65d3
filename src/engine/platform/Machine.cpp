#include "engine/platform/Machine.h"

#include "engine/base/Log.h"

#include <SDL.h>
#include <sys/utsname.h>

int Machine::MemoryMegabytes() { return SDL_GetSystemRAM(); }

std::string Machine::Language() {
    std::string language = "en";
    if (SDL_Locale* locales = SDL_GetPreferredLocales()) {
        if (locales->language) language = locales->language;
        SDL_free(locales);
    }
    return language == "C" || language == "POSIX" ? "en" : language;
}

std::string Machine::System() {
    utsname names;
    return uname(&names) == 0 ? std::string(names.sysname) + " " + names.release : "";
}

bool Machine::OpenInBrowser(const std::string& address) {
    if (!address.starts_with("https://") && !address.starts_with("http://")) {
        Log::Write(LogLevel::Error, "Machine", "Not a web address: " + address);
        return false;
    }
    if (SDL_OpenURL(address.c_str()) == 0) return true;
    Log::Write(LogLevel::Error, "Machine", address + " can't be opened: " + SDL_GetError());
    return false;
}
