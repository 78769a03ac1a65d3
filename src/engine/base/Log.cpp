/*
 * Hands each line to the calling thread's captures, from the innermost outward, then prints it
 * unless one of them is silent. Captures form a linked stack, so they must end in reverse order on
 * the thread that made them.
 */
#include "engine/base/Log.h"

#include <cstdio>

namespace Log {
namespace {
thread_local Capture* innermost = nullptr;
}

Capture::Capture(Listener listener, bool silent)
    : m_listener(std::move(listener)), m_silent(silent), m_outer(innermost) {
    innermost = this;
}

Capture::~Capture() { innermost = m_outer; }

void Write(LogLevel level, std::string_view className, std::string_view message) {
    const std::string line = fmt::format("{}: {}", className, message);
    bool silent = false;
    for (const Capture* capture = innermost; capture; capture = capture->m_outer) {
        silent |= capture->m_silent;
        capture->m_listener(level, line);
    }
    if (silent) return;
    // Indexed by LogLevel, so the order must match the enum.
    constexpr const char* kMarks[] = {"", "warning: ", "error: "};
    std::fprintf(stderr, "%s%s\n", kMarks[static_cast<int>(level)], line.c_str());
}
}    // namespace Log
