/*
 * Passes both questions on to SDL, and lets only addresses with a web scheme through to the
 * browser.
 */
#include "engine/platform/Machine.h"

#include "engine/base/Log.h"

#include <SDL.h>

int Machine::MemoryMegabytes() { return SDL_GetSystemRAM(); }

bool Machine::OpenInBrowser(const std::string& address) {
    if (!address.starts_with("https://") && !address.starts_with("http://")) {
        Log::Write(LogLevel::Error, "Machine", "Not a web address: " + address);
        return false;
    }
    if (SDL_OpenURL(address.c_str()) == 0) return true;
    Log::Write(LogLevel::Error, "Machine", address + " can't be opened: " + SDL_GetError());
    return false;
}
