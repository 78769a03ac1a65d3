#include "engine/platform/XErrors.h"

#include "engine/base/Log.h"

#include <SDL_loadso.h>
#include <SDL_video.h>

#include <string_view>
#include <utility>

namespace {
std::function<void()> whenLost;    // the library has one listener for the whole program

// The library's own record of a refusal, and the functions that it calls.
struct XRefusal {
    int type;
    void* display;
    unsigned long resource, serial;
    unsigned char error, request, minorRequest;
};
using RefusalHandler = int (*)(void* display, XRefusal* refusal);
using LossHandler = int (*)(void* display);

int TellRefusal(void*, XRefusal* refusal) {
    Log::Write(LogLevel::Warning, "Window",
               fmt::format("X11 refused request {}.{} with error {}", refusal->request, refusal->minorRequest,
                           refusal->error));
    return 0;
}

int TellLoss(void*) {
    if (const auto tell = std::exchange(whenLost, nullptr)) tell();    // once: it may use the window again
    return 0;
}

template <class Handler>
void SetHandler(void* library, const char* setter, Handler handler) {
    if (void* set = SDL_LoadFunction(library, setter)) reinterpret_cast<Handler (*)(Handler)>(set)(handler);
}
}    // namespace

void HandleXErrors(std::function<void()> onLost) {
    const char* desktop = SDL_GetCurrentVideoDriver();
    if (!desktop || desktop != std::string_view("x11")) return;
    whenLost = std::move(onLost);
    static void* const library = SDL_LoadObject("libX11.so.6");    // the one that SDL uses
    if (!library) return;
    SetHandler<RefusalHandler>(library, "XSetErrorHandler", TellRefusal);
    SetHandler<LossHandler>(library, "XSetIOErrorHandler", TellLoss);
}
