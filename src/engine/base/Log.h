#pragma once

#include "engine/base/TypeName.h"

#include <fmt/core.h>

#include <functional>
#include <string>
#include <string_view>

enum class LogLevel { Info, Warning, Error };

// Lines read "Class: message". They go to the standard error output, and to whoever listens.
namespace Log {
using Listener = std::function<void(LogLevel, std::string_view line)>;

void Write(LogLevel level, std::string_view className, std::string_view message);

// Hears every line of this thread as long as it lives. The innermost one can keep lines from the console.
class Capture {
public:
    explicit Capture(Listener listener, bool silent = false);
    ~Capture();
    Capture(const Capture&) = delete;
    Capture& operator=(const Capture&) = delete;

private:
    friend void Write(LogLevel, std::string_view, std::string_view);
    Listener m_listener;
    bool m_silent;
    Capture* m_outer;
};

// Classes that are used through a base tell their own name.
template <class T>
std::string_view NameOf(const T* self) {
    if constexpr (requires { self->ClassName(); })
        return self ? self->ClassName() : TypeName<T>();
    else
        return TypeName<T>();
}
}    // namespace Log

template <class T, class... Args>
void LogInfo(const T* self, fmt::format_string<Args...> format, Args&&... args) {
    Log::Write(LogLevel::Info, Log::NameOf(self), fmt::format(format, std::forward<Args>(args)...));
}

template <class T, class... Args>
void LogWarning(const T* self, fmt::format_string<Args...> format, Args&&... args) {
    Log::Write(LogLevel::Warning, Log::NameOf(self), fmt::format(format, std::forward<Args>(args)...));
}

template <class T, class... Args>
void LogError(const T* self, fmt::format_string<Args...> format, Args&&... args) {
    Log::Write(LogLevel::Error, Log::NameOf(self), fmt::format(format, std::forward<Args>(args)...));
}
